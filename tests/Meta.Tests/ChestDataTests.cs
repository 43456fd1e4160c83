/*
 * Checks two fallbacks of chests: how many contents come out if the amount can't be used, and
 * which pictures are shown if a chest's own set is incomplete.
 */
using Brindle.Meta;
namespace Brindle.Tests;

public class ChestDataTests
{
    /// <summary>A table's empty cell may mean 0, and nobody shall open a chest for nothing.</summary>
    [Theory]
    [InlineData(-1, 3)]
    [InlineData(0, 3)]
    [InlineData(2, 2)]
    [InlineData(5, 3)]
    public void So_many_contents_come_out(int amount, int expected)
    {
        var chest = new BWK_ChestData { contentOpenAmount = amount, Contents = [new(), new(), new()] };
        // With three contents, amounts below 1 or above 3 give all three. Distinct would show a
        // content that was drawn twice.
        Assert.Equal(expected, chest.GetRandomContent().Distinct().Count());
    }

    [Fact]
    public void A_look_of_its_own_that_lacks_a_picture_doesnt_count()
    {
        Sprite picture = new();
        var looks = new BWK_ChestsManager
        {
            DefaultChestStateSprites = [new() { chestStateSprites = [picture, picture, picture] }],
            IDChestStateSprites = [new() { chestID = 1, chestStateSprites = [picture] }],
        };
        // One picture isn't a full set, so the three defaults are returned.
        Assert.Equal(3, looks.GetStateSprites(new() { chestID = 1 }).Length);
    }
}
