namespace Brindle.Tests;

public class ContentTests
{
    [Fact]
    public void All_that_designers_made_is_sound()
    {
        Play.Real();
        Assert.Empty(Content.Check());
    }
}
