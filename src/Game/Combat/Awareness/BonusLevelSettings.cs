/*
 * Starts the alarm by a call to StartAlarm or when the level starts, each behind its own flag.
 * Both go through the first GoBodyAndSuprise found, even an inactive one, and its own AlarmStart
 * must be set too.
 */
namespace Brindle.Game;

/// <summary>Lets a level begin with the alarm.</summary>
public sealed class BonusLevelSettings : Component
{
    public bool AlarmStartOnStartEvent, AlarmStartWhenLevelStart;

    protected override void OnEnabled() => Listen(GManager.OnLevelStart, AlarmStartWhenLevelStartFunc);

    public void StartAlarm()
    {
        if (AlarmStartOnStartEvent) Scenes.First<GoBodyAndSuprise>(inactive: true)?.AlarmStarter();
    }

    public void AlarmStartWhenLevelStartFunc()
    {
        if (AlarmStartWhenLevelStart) Scenes.First<GoBodyAndSuprise>(inactive: true)?.AlarmStarter();
    }

    public void SetManualTargetDamageMultipliar(float factor) => GManager.instance._enemyLevelManager.SetManualTargetDamageMultipliar(factor);
}
