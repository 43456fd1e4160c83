using QuillmoorGames;
namespace Brindle.Game;

// Out of cover he can be hurt, after a while; and what happens then.
public sealed partial class PlayerManager
{
    const float Patience = 2.5f;                        // of those who fire at a beginner
    const float Warning = .6f, FlashSeconds = .5f, MarkSeconds = 1, MarkFade = 2;
    const int Learned = 4;                              // times that he got down when he was told to
    const float InReach = 45;                           // metres between two vehicles
    const float Thrown = 130;                           // newton seconds, away from who fired
    const int FollowPriority = 10, FollowPriorityWhenDead = 100;
    static readonly Color danger = new(1, .36f, .29f);

    /// <summary>Of the bar that shows how long he has been out, before it becomes dangerous.</summary>
    public Color _colorAttention = Color.Parse("#ffb42e");

    /// <summary>What his armour and his strength keep off, in percent.</summary>
    public float armor, shield;

    /// <summary>Of all that together, in percent. Below 100 every hit is felt, however much has added up.</summary>
    public float MostArmor = 100;

    /// <summary>Of the armour that he was lent for this level, whatever becomes of his own meanwhile.</summary>
    public float lentArmor { get; private set; }

    bool TimerStarter, knowsCover;
    bool found;                                         // one of those who fight him has fired, whoever has fallen since
    float timer;
    double nextMiss;                                    // that is heard
    string? seat;                                       // how he sat when he died, if he rode
    Tween? flash, mark;

    /// <summary>Shots at him hit.</summary>
    public bool _canShootable { get; private set; }
    public bool IsDead { get; private set; }

    /// <summary>Somebody is looking for him. After an alarm all do who have found him here: between two waves that is nobody.</summary>
    public bool TheyLook => (found || AlarmStart) && CurrentPlayerTrigger is not { IsOver: true } && AnyWithin(float.PositiveInfinity);

    bool AnyWithin(float metres)
    {
        foreach (var enemy in Roster._allEnemyList)
            if (enemy.SeesPlayer && Vector3.Distance(enemy.Position, Position) < metres && !Roster.ComesLater(enemy)) return true;
        return false;
    }

    /// <summary>He can get down, and in a chase there is somebody near enough to do it for.</summary>
    bool ShouldTakeCover => !ZoomInputDisable && (CurrentPlayerTrigger is not { Vehicle: true } || AnyWithin(InReach));

    // ---- How long he has been out

    public void SetTimerStarter(bool value)
    {
        TimerStarter = value;
        if (value) Screens.CoverHint.Active = TimesCovered < Learned;
        else ResetDamageTimer();
    }

    static int TimesCovered { get => Preferences.GetInt("TimesCovered"); set => Preferences.SetInt("TimesCovered", value); }

    public void ResetDamageTimer()
    {
        (_canShootable, timer) = (false, 0);
        Screens._attentionText.Active = false;
    }

    void DamageTimer()
    {
        found = (found || GoPointAndShot.IsEnemyShooting) && AnyWithin(float.PositiveInfinity);
        if (!TimerStarter) return;
        var bar = Screens._attentionBar;
        if (!TheyLook)
        {
            bar.Fill = 0;
            ResetDamageTimer();                         // those who come next have to find him first
            return;
        }
        timer += Time.Delta * Hub.SlowMotionMultiplier;         // slow people take longer to aim
        var share = timer / CoverTime;
        bar.Fill = MathF.Min(share, 1);
        bar.Color = share >= Warning ? danger : _colorAttention;
        Screens._attentionText.Active = share >= Warning && ShouldTakeCover;
        if (share >= 1) _canShootable = true;
    }

    // ---- Hurt

    /// <summary>Every hit begins the time anew that he can stay out.</summary>
    public void GetDamageFromEnemy(SceneObject attacker, int damage)
    {
        if (isLastBulletFired) return;
        if (!_canShootable || attacker.Get<EnemyController>() is { } enemy && Roster.ComesLater(enemy))
        {
            HearMiss(attacker);
            return;
        }
        Vibrator.Vibrate(VibrationType.Heavy);
        Flash();
        SetDamageCircle(attacker);
        Play(DamageSound);
        if (_health.isDead) return;
        var hurt = (int)(damage - damage * Math.Clamp(armor + shield + skills.Sum(skill => skill.Shield), 0, MostArmor) / 100);
        if (!_health.DiesBy(hurt) || !TakeSecondWind()) _health.HealthDecrease(hurt);
        PlayerGetDamage.Raise();
        ResetDamageTimer();
        if (_health.isDead) Object.LookAt(attacker.Position with { Y = Position.Y });
    }

    /// <summary>Some of the bullets that go by.</summary>
    void HearMiss(SceneObject attacker)
    {
        if (!IsZoomedIn || Time.Now < nextMiss) return;
        nextMiss = Time.Now + Chance.Between(.3f, 1);
        NearMissSound?.Play(attacker);
    }

    void Flash()
    {
        flash?.Kill();
        Screens.DamageImage.Object.Active = true;
        flash = Screens.DamageImage.FadeTo(0, FlashSeconds).From(1);
    }

    /// <summary>Shows from where he was hit.</summary>
    void SetDamageCircle(SceneObject attacker)
    {
        var way = _mainCamera.Object.FromWorld(attacker.Position);
        var circle = Screens._damageCircle;
        circle.Object.Active = true;
        circle.Object.LocalRotation = Angles.Turn(new Vector3(0, 0, float.RadiansToDegrees(MathF.Atan2(-way.X, -way.Z))));
        mark?.Kill();
        mark = circle.FadeTo(0, MarkFade).From(1).After(MarkSeconds);
    }

    public void EquipTemporaryArmor(string armorName, float value)
    {
        EquipArmorOrder.Raise(armorName);
        armor = lentArmor = value;
    }

    // ---- Dead

    void PlayerDeadFunc()
    {
        Flash();
        IsDead = true;
        PlayerDead.Raise();
        ZoomOut();
        Hub.LevelFailed("Player Dead");
        Call(DeadLateFunc, 2);
        PlayerFollowCamera.Object.Active = true;
        PlayerFollowCamera.Priority = FollowPriorityWhenDead;
        ChangeLayers(true);
        seat = CurrentPlayerTrigger is { Vehicle: true } ? _animator?.State : null;
        _animator?.Trigger("Dead");
        if (CurrentPlayerTrigger is not { Vehicle: true }) _animator?.Get<Ragdoll>()?.Fall(-Object.Forward * Thrown);
    }

    void DeadLateFunc() => PlayerDeadLate2.Raise();

    /// <summary>Stands up ready to fight: with full health and a full magazine. That the level goes on is the hub's affair.</summary>
    public void Revive()
    {
        if (IsDead) GetUp();                            // a level can also be lost by who stands
        IsDead = false;
        Cancel(DeadLateFunc);
        _health.HealthAi = _health.Max;
        _health.HealthDecrease(0);                      // tells the bars
        if (CurrentPlayerTrigger is not { HoldsEnemy: true }) RifleDisableEnable(true);        // what he was about may have put it away
        ChangeLayers(true);
        PlayerFollowCamera.Priority = FollowPriority;
        RefillEvent.Raise();
        if (Hub._TicketUI) Run(HideTickets());
        if (calledOn) GoNextPoint();
    }

    /// <summary>He stands or sits as before, turned neither to who shot him nor to where he was looking when he fell.</summary>
    void GetUp()
    {
        if (CurrentPlayerTrigger is { IsPlayerExit: false } here)
        {
            Object.TurnLocalTo(Quaternion.Inverse(Object.Parent?.Rotation ?? Quaternion.Identity) * here.MovePoint.Rotation, Settling);
            here._lookControl?.GlideTo(null, Settling);
        }
        _animator?.Get<Ragdoll>()?.Rise();
        if (seat == null) _animator?.Trigger("Revive");
        else
        {
            _animator?.TakeBack("Dead");
            _animator?.Play(seat, .4f);
        }
    }

    /// <summary>Once they have been counted.</summary>
    static IEnumerator<Wait> HideTickets()
    {
        yield return Wait.Until(() => !Hub._moneyController.ScoreUpdating);
        yield return 1;
        Screens.TicketGroupRoot.Active = false;
    }
}
