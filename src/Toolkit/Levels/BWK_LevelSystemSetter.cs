/*
 * Raises, for each entry, the float that its list holds at the index of its level: once on start,
 * and again when UpdateValueFromlist is called.
 */
namespace Brindle.Toolkit;

/// <summary>Tells what levels are worth.</summary>
public sealed class BWK_LevelSystemSetter : Component
{
    public LevelSystemSetterClass[] _LevelSystemSetter = [];

    protected override void OnStarted() => UpdateValueFromlist();

    public void UpdateValueFromlist()
    {
        // Level 2 takes the third value, so the list must reach that far.
        foreach (var one in _LevelSystemSetter) one.UpdateValueEvent.Raise(one.LevelValueFromIndex.Value[one.Level.Value]);
    }
}

/// <summary>A level with the value of each.</summary>
public sealed class LevelSystemSetterClass
{
    public BWKIntVariables Level;
    public BWKFloatListVariables LevelValueFromIndex;
    public EventList<float> UpdateValueEvent = new();
}
