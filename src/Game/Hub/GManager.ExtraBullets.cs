namespace Brindle.Game;

public sealed partial class GManager
{
    /// <summary>Counts the start screen's bullets up to what the player may have with the extra ones.</summary>
    public void AddExtraBullet()
    {
        var bullets = _uiManager.MissionInfoScreen.Get<ScreenAssigner>()!.Text02!;
        var now = _playerManager._MaxBulletForLevel;
        Tween(() => now, count => bullets.Value = $"{count}", now + _playerManager.ExtraBulletForLevel, .5f);
    }
}
