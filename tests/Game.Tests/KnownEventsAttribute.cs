using System.Reflection;
using QuillmoorGames;
using Xunit.v3;
[assembly: Brindle.Tests.KnownEvents]
namespace Brindle.Tests;

/// <summary>Whichever test makes the game report an event that its TallyhoConfig lacks fails for it.</summary>
public sealed class KnownEventsAttribute : BeforeAfterTestAttribute
{
    public override void After(MethodInfo method, IXunitTest test)
    {
        if (Loop.Running && Tallyho.Config != null) Assert.Empty(TallyhoUtility.UnknownEvents);
    }
}
