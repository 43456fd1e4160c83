using Brindle.Game;
using Brindle.Meta;
using Brindle.Toolkit;
namespace Brindle.Tests;

/// <summary>
/// Plays as people do, with mouse and keys alone: goes on from screen to screen, aims at whoever is in sight, fires when the
/// crosshair should be on him, and takes cover when it gets dangerous, if not always in time. Its hand is neither quick nor steady.
/// </summary>
partial class Gamer(int seed = 1, bool beginner = false)
{
    readonly float Swiftness = beginner ? 4 : 8, Fastest = beginner ? 500 : 900;            // of its hand: how soon it is there, and pixels in a second
    readonly float Near = beginner ? .6f : .15f;        // degrees
    readonly float Unsteady = beginner ? .36f : .24f;   // metres
    readonly double Notices = beginner ? .9 : .35, Stares = beginner ? 5 : 0;               // seconds: for a new target, and out of cover at each new vehicle

    /// <summary>So many seconds at most it stays out after the warning. A beginner thinks of cover when he has been hit, and learns with each mission.</summary>
    double Dares => beginner ? Math.Max(24.0 / Hub.SC_GlobalLevelIndex, 3) : 2;

    readonly Random chance = new(seed);
    const double Burst = .6;                            // seconds of automatic fire, with which it follows its target; then it aims again

    Key? held;
    double holds;                                       // until then it doesn't let go
    double rest;                                        // until then it does nothing
    bool menu = true;                                   // the pointer is free
    SceneObject? target;
    (SceneObject? Item, Vector3 At) last;               // where its target was in the frame before, seen from the player
    Vector2 slip;                                       // how far its aim is off, in degrees
    readonly HashSet<Vehicle> met = [];
    double alone, looked;                               // since then it sees nobody, and when it last looked for somebody
    double? seen;                                       // until then it stays out although it was warned

    /// <summary>Plays the level that it was given, whatever else is offered.</summary>
    public bool Stays { get; init; }

    static GManager Hub => GManager.instance;
    static UIManager Screens => Hub._uiManager;
    static PlayerManager Player => Hub._playerManager;

    /// <summary>Opens what is in view rather than closing it, what lies above the others first.</summary>
    static IEnumerable<Button> ChestButtons =>
    [
        .. Scenes.All<ChestChoiceView>().Select(chest => chest.Press),
        .. Scenes.All<BWK_ChestSelection>().SelectMany(spoils => spoils.Chosen.GetAllBelow<Button>().TakeLast(1)),
        .. Scenes.All<ChestOfferView>().Select(window => window.Close),
        .. Scenes.All<ChestEarnedView>().SelectMany(window => new[] { window.Close, window.Open }),
        .. Scenes.All<ChestOpeningView>().SelectMany(screen => new[] { screen.Knock, screen.Done }),
    ];

    /// <summary>Once before each frame.</summary>
    public void Act()
    {
        if (held is { } key)
        {
            if (Time.Real < holds && !Player.Reloading && target != null && InSight(target))
            {
                Follow(target);
                return;
            }
            Release(key);
            held = null;
        }
        else if (Time.Real >= rest && GManager.Current != null && !Screens.LoadingScreen.Active) Decide();
    }

    void Decide()
    {
        if (Input.Captured == menu)
        {
            menu = !menu;
            rest = Time.Real + 1;                       // until all has come in
            return;
        }
        if (Screens.FailScreen.Active) Click(Screens.ConfirmRestartRoot.Active ? Screens.ConfirmRestartButton : StartsAgain);
        else if (Screens.ConfirmCheckPointContinueRoot.ActiveInScene) Click(Screens.ConfirmCheckPointContinueRoot.GetAllBelow<Button>().Last());
        else if (Screens.UnderLoadingScreenPoint.GetBelow<BWK_AdIntegration>() != null) Press(Key.Escape, 1);       // it watches no videos
        else if (ChestButtons.LastOrDefault(button => button.Interactable && button.Object.ActiveInScene) is { } chest) Click(chest);
        else if (Stays && Screens.UnderLoadingScreenPoint.GetBelow<InvitationView>() != null) Press(Key.Escape, 1);
        else if (!Input.Captured)
        {
            if (!Shop()) Press(Key.Enter, 1);
        }
        else if (Screens.KnifeButton.Object.ActiveInScene) Press(Key.V, .4);
        else if (Player.IsZoomedIn) Fight();
        else if (Screens._FocusButtonGO.Object.Active && !Player.Reloading && Targets().Any()) Press(Key.MouseLeft, .3);
    }

    /// <summary>On the page of a loss: golden once going on costs a video.</summary>
    public static Button StartsAgain => GManager.instance._uiManager is { RestartFailButton: { Object.ActiveInScene: true } golden } ? golden : GManager.instance._uiManager.FailScreen.Find("Panel/Go on/Restart")!.Get<Button>()!;

    void Press(Key key, double then)
    {
        Press(key);
        held = key;
        rest = Time.Real + then;
    }

    void Click(Control button)
    {
        var (x, y) = (button.Position.X, button.Position.Y);
        var (aside, below) = (Math.Abs(x) > 600, Math.Abs(y) > 350);
        if (aside || below)                             // further along the shelf, or down the page
        {
            MoveTo(new(aside ? 0 : x, below ? 0 : y));
            Input.Turn(aside ? -Math.Sign(x) : Math.Sign(y));
            rest = Time.Real + .2;
            return;
        }
        MoveTo(new(x, y));
        Press(Key.MouseLeft, 1);
    }

    // ---- Its hand

    protected virtual void Press(Key key) => Input.Press(key);
    protected virtual void Release(Key key) => Input.Release(key);
    protected virtual void MoveTo(Vector2 point) => Input.MoveTo(point);
    protected virtual void MoveBy(Vector2 way) => Input.MoveBy(way);

    // ---- In a fight

    void Fight()
    {
        if (!Screens._attentionText.Active) seen = null;
        else seen ??= Time.Real + Dares * chance.NextDouble();
        if (Player.ZoomInputDisable)                    // behind a door that he has kicked in there is no way back
        {
            if (Player.Reloading) return;
        }
        else if (Time.Real > seen || Player.Reloading)
        {
            Press(Key.MouseRight, .8 + chance.NextDouble());
            return;
        }
        if (target == null || !CanAimAt(target))
        {
            target = Targets().Where(CanAimAt).MinBy(item => item.GetAbove<EnemyController>() is { isBoss: true } ? 0 : Away(item).Length());
            Slip();
            if (target == null) LookRound();
            else rest = Time.Real + (target.GetAbove<Vehicle>() is { } vehicle && met.Add(vehicle) ? Math.Max(Stares, Notices) : Notices);
            return;
        }
        if (Follow(target) > (Player.IsAutoFire ? 3 * Near : Near)) return;
        if (!HostageAhead) Press(Key.MouseLeft, .3 + .3 * chance.NextDouble());
        if (Player.IsAutoFire) holds = Time.Real + Burst;
        Slip();
    }

    /// <summary>Who has seen nobody for a while turns to where the arrows point.</summary>
    void LookRound()
    {
        const double lost = 2;                          // seconds, a little longer than until they come
        if (Time.Real > looked + .1) alone = Time.Real;
        looked = Time.Real;
        if (Time.Real > alone + lost && Targets().MinBy(item => Away(item).Length()) is { } hidden) Follow(hidden);
    }

    /// <summary>By as much as its hand can in this frame. Tells how far it was off, in degrees.</summary>
    float Follow(SceneObject target)
    {
        var way = Away(target, Ahead(target)) + slip;
        var look = Player.CurrentPlayerTrigger!._lookControl!;
        var (move, most) = (way * (1 - MathF.Exp(-Swiftness * Time.RealDelta)) / (look.YawSpeed * .15f), Fastest * Time.RealDelta);
        MoveBy(move.Length() > most ? Vector2.Normalize(move) * most : move);
        return way.Length();
    }

    /// <summary>Aims anew, somewhere around a head or a little beside it.</summary>
    void Slip()
    {
        if (target == null) return;
        var size = float.RadiansToDegrees(Unsteady / Vector3.Distance(target.Position, Player._mainCamera.Position));
        var (sin, cos) = MathF.SinCos(chance.NextSingle() * MathF.Tau);
        slip = new Vector2(cos, sin) * size * MathF.Sqrt(chance.NextSingle());
    }

    static bool HostageAhead => Physics.Ray(Player._mainCamera.Position, Player._mainCamera.Object.Forward, layers: Player.RedDotLayer) is { Tag: "Hostage" };

    /// <summary>Heads, tyres, plates, and barrels that are worth it.</summary>
    static IEnumerable<SceneObject> Targets()
    {
        var enemies = Hub._enemyLevelManager._allEnemyList.Where(enemy => !enemy._isDead && enemy.Object.ActiveInScene).ToArray();
        foreach (var barrel in Scenes.All<ExplosiveBarrel>())
            if (!barrel.exploded && enemies.Count(enemy => Vector3.Distance(enemy.Position, barrel.Position) < barrel.explosionRadius * .8f) > 1) yield return barrel.Object;
        foreach (var enemy in enemies) yield return enemy.Head;
        foreach (var tyre in Scenes.Tagged("EnemyVehicle")) yield return tyre;
        foreach (var dummy in Scenes.All<PVPTargetDummy>())
            if (!dummy.fell) yield return dummy.Head;
        foreach (var health in Scenes.All<BWK_Health>())
            if (!health.isDead && health.Object.Children.FirstOrDefault(child => child.Tag == "TrainingTarget") is { } plate) yield return plate;
    }

    /// <summary>Whether there is anything to shoot at.</summary>
    public static bool SeesTarget => Targets().Any(CanAimAt);

    /// <summary>He can turn so far.</summary>
    static bool CanAimAt(SceneObject item) =>
        InSight(item) && (Player.CurrentPlayerTrigger?._lookControl is not { WidestYaw: > 0 } look || Math.Abs(look.Yaw - Away(item).X) < look.WidestYaw);

    static Vector3 Middle(SceneObject item) => item.GetBelow<Collider>() is { } zone ? zone.Object.ToWorld(zone.Center ?? default) : item.Position;

    /// <summary>Where it will be when the hand gets there, as seen by a player who may ride himself.</summary>
    Vector3 Ahead(SceneObject item)
    {
        var now = Middle(item) - Player.Position;
        var before = last.Item == item ? last.At : now;
        last = (item, now);
        return Time.RealDelta == 0 ? default : (now - before) / (Time.RealDelta * Swiftness);
    }

    /// <summary>To the right and up, in degrees.</summary>
    static Vector2 Away(SceneObject item, Vector3 ahead = default)
    {
        var way = Player._mainCamera.Object.FromWorld(Middle(item) + ahead);
        return new(float.RadiansToDegrees(MathF.Atan2(way.X, -way.Z)), float.RadiansToDegrees(MathF.Atan2(way.Y, new Vector2(way.X, way.Z).Length())));
    }

    static bool InSight(SceneObject item) => InSight(item, Player._mainCamera.Position);

    /// <summary>Whether a bullet from there would meet it.</summary>
    public static bool InSight(SceneObject item, Vector3 eye)
    {
        if (!item.ActiveInScene || item.GetBelow<Collider>() is { Running: false } || item.GetAbove<BWK_Health>() is { isDead: true }) return false;
        return Physics.Line(eye, Middle(item), Player.RedDotLayer) is not { } hit || hit.Object == item || hit.Object.GetAbove<EnemyController>() is { } other && other == item.GetAbove<EnemyController>();
    }
}
