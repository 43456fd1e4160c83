using Brindle.Tests;
namespace QuillmoorGames.Tests;

public class HoardTests
{
    [Fact]
    public void T()
    {
        var m = new Dictionary<string, object?> { ["FirstSession"] = false, ["CumulativeRevenue"] = 1.25, ["Level"] = 7UL, ["Count"] = 3, ["Next"] = new DateTime(2025,3,7,14,5,9,DateTimeKind.Utc), ["AppVersion"] = "1.2.0", ["Consent"] = new Dictionary<string,bool> { ["a"] = true } };
        File.WriteAllText("/tmp/mine.b64", Convert.ToBase64String(StoreWriter.Write(m)));
    }
}
