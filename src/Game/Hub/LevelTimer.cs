namespace Brindle.Game;

/// <summary>How long levels may take, and how long for their stars.</summary>
public sealed class LevelTimer : Asset
{
    public LevelTimeData LevelTimeDataDefault = new();
    public LevelTimeData[] LevelTimeData = [];

    /// <summary>When the story begins anew, its levels have their times again, unless they are named with others there.</summary>
    public bool InEachRound;
}

/// <summary>In whole seconds.</summary>
public sealed class LevelTimeData
{
    /// <summary>In the whole game.</summary>
    public int LevelNumber;
    public int MaxTime = 120;
    public int StarTime1 = 45, StarTime2 = 55, StarTime3 = 65;
}
