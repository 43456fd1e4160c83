namespace Brindle.Tests;

public class ContentTests
{
    [Fact]
    public void All_that_designers_made_is_sound()
    {
        Play.Real();
        var problems = Content.Check();
        Assert.True(problems.Count == 0, string.Join("\n", problems));
    }
}
