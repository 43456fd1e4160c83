/*
 * Loads a level of the real game and lets tests play it through keys, frames and turns of the
 * view. The constructor waits for the game, loads the scene, applies the test's set-up, starts the
 * level and waits until the player stands at his first place. After that the methods send input
 * and run frames, and most return the range so that calls can be chained. All state is in the
 * game's one hub, so a new Range replaces the level of the one before.
 */
using Brindle.Game;
namespace Brindle.Tests;

/// <summary>The shooting range with the game's own content, played by mouse and keys. Nobody there shoots back.</summary>
public sealed class Range
{
    public static GManager Hub => GManager.instance;
    public static UIManager Screens => Hub._uiManager;
    /// <summary>
    /// Read through the hub each time, so it is the new player after another Load, while Guards
    /// stays the list from the construction.
    /// </summary>
    public PlayerManager Player => Hub._playerManager;
    public EnemyController[] Guards { get; }
    public string Errors => string.Join("\n", Play.Log.Where(line => line.StartsWith("ERROR")));

    /// <summary>What is set up here is so before the level starts.</summary>
    public Range(Action<PlayerManager>? setUp = null, string chapter = "Normal", string scene = "Range", int level = 2, bool peace = true)
    {
        App.FindReachability = () => Reachability.LocalNetwork;
        Play.Real();
        // Load reads the hub at once, so the hub has to exist and know its chapter first.
        Wait(() => GManager.Current is { isChapterInfoAssigned: true });
        Load(scene, chapter, level);
        Guards = [.. Hub._enemyLevelManager._allEnemyList];
        if (peace)
            foreach (var guard in Guards) guard.Get<GoPointAndShot>()!.Enabled = false;
        setUp?.Invoke(Player);
        Hub.AcceptButtonAndStartLevel();
        Wait(() => Player.CurrentPlayerTrigger != null);
        Play.Frame(30);
    }

    /// <summary>A level whose only place waits for nobody, with these things in it.</summary>
    public static Range Open(string things)
    {
        // The file lies among the game's content so that Load finds it by its name. The text given
        // must be members of a JSON object.
        var scene = Path.Combine(AppContext.BaseDirectory, "content/scenes/Open.json");
        File.WriteAllText(scene, $$"""
            {
              "Settings": { "MissionSettings": {} },
              "Marksman": { "template": "level/player", "at": [0, 0, 9], "PlayerManager": { "_missionSettings": "@Settings" } },
              "Way": { "EnemyLevelManager": {}, "children": { "Barrier": { "template": "level/waypoint", "PlayerTrigger": { "Cover": true } } } },
              "Guard": { "template": "people/guard", "at": [0, 0, -14], "GoPointAndShot": { "Enabled": false } },
              "Ground": { "template": "buildings/harbour/asphalt", "at": [0, 0, -20], "scale": [4, 1, 7] },
              {{things}}
            }
            """);
        // The scene has been read when the constructor returns, so the file can go, and it goes
        // too if the start fails. Peace is not needed, since the guard's shooting is off in the
        // scene itself.
        try { return new(scene: "Open", peace: false); }
        finally { File.Delete(scene); }
    }

    /// <summary>As the sequencer does it. The first level would be the tutorial.</summary>
    public static void Load(string scene, string chapter = "Normal", int level = 2, Action? set = null)
    {
        // Remembered before the load, because only a different player shows that the new scene has
        // taken over.
        var before = Hub._playerManager;
        Scenes.Load(scene);
        Wait(() => Hub._playerManager != before);
        set?.Invoke();
        Play.Frame();
        Hub.SC_CurrentRealIndex(level);
        Hub.SC_CurrentChapterInfo(chapter, scene, 0, 1);
        Hub.SC_CurrentLevelInfo(scene, 0);
        Play.Frame(2);
    }

    /// <summary>Another place on his way, after those there are.</summary>
    public static PlayerTrigger AddWaypoint(Vector3 at, Action<PlayerTrigger> setUp)
    {
        var waypoint = Template.Find("level/waypoint")!.Make(at).Get<PlayerTrigger>()!;
        setUp(waypoint);
        // The list is replaced by a longer one, and only after the set-up, so that the waypoint
        // enters it complete.
        Hub._enemyLevelManager._playerTrigger = [.. Hub._enemyLevelManager._playerTrigger, waypoint];
        return waypoint;
    }

    /// <summary>
    /// Looks before it runs a frame, so what is already true costs no time. After 1200 frames the
    /// test fails rather than hang.
    /// </summary>
    public static void Wait(Func<bool> there)
    {
        for (var frames = 0; !there(); frames++)
        {
            Assert.True(frames < 1200, "it never came");
            Play.Frame();
        }
    }

    /// <summary>
    /// Holds the key for the given frames and runs one more after the release. With 0 the game gets
    /// press and release in the same frame.
    /// </summary>
    public Range Press(Key key, int frames = 1)
    {
        Input.Press(key);
        Play.Frame(frames);
        Input.Release(key);
        Play.Frame();
        return this;
    }

    /// <summary>Aims if he doesn't yet.</summary>
    public Range Aim()
    {
        // Only if he isn't aiming: the same button fires once he is.
        if (!Player.IsZoomedIn) Press(Key.MouseLeft);
        Play.Frame(30);
        return this;
    }

    /// <summary>Turns his eyes to a point, as exactly as no hand could.</summary>
    public Range LookAt(Vector3 point)
    {
        // Each pass measures how far the point is off in the camera's own space, where ahead is
        // -Z, and turns by that. A point at (1, 0, -1) lowers the yaw by 45 degrees. Turning also
        // moves the camera, so the frame lets it follow and the next pass removes the smaller
        // rest.
        for (var i = 0; i < 3; i++)                     // the eyes are beside what turns
        {
            var look = Player.CurrentPlayerTrigger!._lookControl!;
            var way = Player._mainCamera.Object.FromWorld(point);
            look.Yaw += float.RadiansToDegrees(MathF.Atan2(-way.X, -way.Z));
            look.Pitch += float.RadiansToDegrees(MathF.Atan2(way.Y, -way.Z));
            Play.Frame();
        }
        return this;
    }

    public Range Shoot(Vector3 at) => Aim().LookAt(at).Press(Key.MouseLeft);
    public Range Shoot(EnemyController guard, string zone = "EnemyHead") => Shoot(Middle(guard.Object.GetAllBelow<Collider>().First(collider => collider.Object.Tag == zone)));
    /// <summary>
    /// A collider without a centre of its own is taken to stand on its origin: a height of 1.8
    /// gives a point .9 above it.
    /// </summary>
    public static Vector3 Middle(Collider zone) => zone.Object.ToWorld(zone.Center ?? new(0, zone.Shape.Height / 2, 0));
}
