namespace Brindle.Game;

/// <summary>How long levels may take, and how long for their stars.</summary>
public sealed class LevelTimer : Asset
{
    public LevelTimeData LevelTimeDataDefault = new();
    public LevelTimeData[] LevelTimeData = [];
}

/// <summary>In whole seconds.</summary>
public sealed class LevelTimeData
{
    /// <summary>In the whole game. When the story begins anew, its levels keep their times, unless they have others there.</summary>
    public int LevelNumber;
    public int MaxTime = 120;
    public int StarTime1 = 45, StarTime2 = 55, StarTime3 = 65;
}
