using System.Reflection;
using QuillmoorGames;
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

    [Fact]
    public void Every_remote_setting_has_somebody_who_knows_it()
    {
        Play.Real("Empty");
        var names = Types.All.SelectMany(type => type.GetFields().Prepend<MemberInfo>(type)).Select(member => member.GetCustomAttribute<RemoteSettingAttribute>()?.Name).OfType<string>();
        Assert.Empty(names.Except(Zephyr.Config!.settingProviderMap.Keys));
    }
}
