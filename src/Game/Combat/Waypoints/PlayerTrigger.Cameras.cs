namespace Brindle.Game;

// What the player sees from here.
public sealed partial class PlayerTrigger
{
    const float Near = 60;                              // metres, for who rides
    float? lookSpeed;                                   // before the player's own setting
    readonly List<EnemyController> pointedAt = [];      // by arrows
    Routine? lost;

    /// <summary>From where he aims ahead. Whoever looks for him there mustn't follow when he looks aside, or he would come to his back.</summary>
    public Vector3 Outlook => _lookControl?.Straighten(RifleCamera.Position) ?? RifleCamera.Position;

    bool HasScope => ChangeWeaponTo == ChangeWeaponType.Snipers || _PlayerManager.currentGunType == PlayerManager.PlayerGunType.Snipers;

    public void ZoomInFunc()
    {
        ZoomInEvent.Raise();
        LookForEnemies();
        if (Movement && SlowMotion)
        {
            MovementAnimation?.Enabled = true;
            SwitchOff();
        }
        if (HasScope)
        {
            SniperCamera.Object.Active = true;
            SniperCamera.FieldOfView = ZoomSettings;
            SetLookSpeed(BWK_Math.Remap(ZoomSettings, 7, 60, .1f, .28f));
            Hub._enemyLevelManager.SetOutlineWidths(BWK_Math.Remap(ZoomSettings, 7, 60, .5f, 1.5f));
            PointAtEnemies();                           // it shows little of what is around
        }
        else
        {
            RifleCamera.Object.Active = true;
            SetLookSpeed(Hub.CameraPistolAndRifletSensitivity);
            lost?.Stop();
            lost = Run(HelpWhenLost());
        }
    }

    /// <summary>A rider meets whoever comes near.</summary>
    IEnumerable<EnemyController> Opponents => Vehicle
        ? Hub._enemyLevelManager._allEnemyList.Where(enemy => enemy.IsThere && (enemy.Head.Position - Position).Length() < Near)
        : DeadList.Where(Lives);

    void PointAtEnemies()
    {
        foreach (var enemy in Opponents)
            if (enemy.PointAt()) pointedAt.Add(enemy);
    }

    /// <summary>Who has turned away from everybody sees only whence he is hit. So after a while arrows tell where they are, until he takes cover.</summary>
    IEnumerator<Wait> HelpWhenLost()
    {
        const float patience = 1.5f, step = .25f;       // seconds
        for (var alone = 0f; alone < patience; alone = Opponents.Where(enemy => enemy.IsThere).Select(InView).DefaultIfEmpty(true).Contains(true) ? 0 : alone + step)
            yield return Wait.Seconds(step);
        PointAtEnemies();
    }

    static bool InView(EnemyController enemy) =>
        Camera.Main is { } camera && camera.ToCanvas(enemy.Head.Position) is { Z: > 0 } at && MathF.Abs(at.X) < Canvas.Size.X / 2 && MathF.Abs(at.Y) < Canvas.Size.Y / 2;

    public void ZoomOutFunc()
    {
        ZoomOutEvent.Raise();
        lost?.Stop();
        if (HasScope) Hub._enemyLevelManager.SetOutlineWidths(-1);
        foreach (var enemy in pointedAt.Where(Lives)) enemy.SetIndicatorStatus(false);
        pointedAt.Clear();
        SniperCamera.Object.Active = false;
        RifleCamera.Object.Active = false;
        SetLookSpeed(Hub.CameraDefaultSensitivity);
        LookForEnemies();
    }

    /// <summary>Where a rider looked last is soon the sky. So he turns to just above the nearest enemy, or to the road, unless he has one before him.</summary>
    void LookForEnemies()
    {
        const float wide = 8, above = 1;                // degrees, metres
        if (!Vehicle || _lookControl is not { } look) return;
        var ways = Opponents.Select(enemy => enemy.Head.Position - look.Position).ToArray();
        if (!ways.Any(way => Angles.Between(way, look.Object.Forward) < wide)) look.GlideTo(ways is [] ? null : ways.MinBy(way => way.Length()) + Vector3.UnitY * above, .35f);
    }

    void SetLookSpeed(float speed)
    {
        lookSpeed = speed;
        ApplySensitivity();
    }

    /// <summary>The player's own setting counts at once, whether he aims or not.</summary>
    internal void ApplySensitivity()
    {
        if (_lookControl is { } look) look.PitchSpeed = look.YawSpeed = (lookSpeed ?? Hub.CameraDefaultSensitivity) * Hub.CameraSensitivityMultipliar;
    }

    /// <summary>Of the camera that follows the player on the way here.</summary>
    public void SetCameraDistance()
    {
        var camera = _PlayerManager.PlayerFollowCamera.Object;
        camera.LocalPosition = camera.LocalPosition with
        {
            Y = BWK_Math.Remap(FollowCameraDistance, 0, 1, 3.09f, 2.2f),
            Z = BWK_Math.Remap(FollowCameraDistance, 0, 1, 4.44f, 2.16f),
        };
    }

    /// <summary>True takes the look from the player, false gives it back.</summary>
    public void CheckPointEnterExit(bool enter) => _lookControl?.Enabled = !enter;

    public void OutFromSlowMotion()
    {
        if (!Movement) return;
        MovementAnimation?.Enabled = false;
        _PlayerManager.Position = Position;
    }
}
