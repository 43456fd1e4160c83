using Brindle.Game;
namespace Brindle.Tests;

public class NoticeTests
{
    /// <summary>The second comes too soon after the first, and the last one is never held back.</summary>
    [Theory, InlineData(false, "first, third, last"), InlineData(true, "last")]
    public void Each_has_its_time_unless_there_is_only_one(bool oneAtATime, string shown)
    {
        var hub = new Stage().Hub;
        hub.OneNoticeAtATime = oneAtATime;
        foreach (var (words, wait) in new[] { ("first", .5), ("second", .4), ("third", .1) })
        {
            hub.SendMessageTitle(words, false, 3);
            Loop.Advance(wait);
        }
        hub.SendMessageTitle("last");
        Play.Frame();
        Assert.Equal(shown, string.Join(", ", hub._uiManager.UnderLoadingScreenPoint.GetAllBelow<ScreenAssigner>().Select(notice => notice.MessageNormal!.Value)));
    }
}
