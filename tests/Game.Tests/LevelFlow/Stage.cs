/*
 * Builds a hub that can be played without a game's content and stands in for the sequencer that
 * loads its levels. The constructor wires the hub's events to Load, which tells the hub the
 * level's number and lets Loading build new scenery under it. Fill and Make walk the public fields
 * of a component by reflection and supply what is missing, going down into the components they
 * make. Tests then act through methods such as Begin, ShootEverybody and Lose, and read the result
 * from Screens, Wallet and IsPlaying. Load and Accept have to come before the fight, which Begin
 * does in one go.
 */
using System.Collections;
using System.Reflection;
using Brindle.Game;
using Brindle.Toolkit;
using QuillmoorGames;
namespace Brindle.Tests;

/// <summary>
/// A hub with everything that content would give it, and a sequencer that loads the same bare level again and again. Screens are
/// empty objects: what counts is which of them are shown. With real content, the hub and its screens are the game's own.
/// </summary>
public sealed class Stage
{
    /// <summary>
    /// Maps each type whose name ends in View to its public fields that hold scene items. A view
    /// without such fields doesn't appear, so the template below has no entry for it.
    /// </summary>
    static readonly ILookup<Type, string> views = typeof(GManager).Assembly.GetTypes().Where(type => type.Name.EndsWith("View"))
        .SelectMany(type => type.GetFields().Where(field => field.FieldType.IsAssignableTo(typeof(SceneItem))).Select(field => (type, field.Name)))
        .ToLookup(pair => pair.type, pair => pair.Name);

    /// <summary>It can stand for each template: it has all views, with a child for each of their parts.</summary>
    static readonly string anything = $$"""
        { {{string.Join(",", views.Select(view => $"\"{view.Key.Name}\": {{ {string.Join(",", view.Select(part => $"\"{part}\": \"@{part}\""))} }}"))}},
          "UIAssigner": { "_Images": ["@Icon"], "_Buttons": ["@Go"] }, "WindowAssigner": {}, "Flight": {}, "BWK_AdIntegration": {}, "BWK_AnalyticsBridge": {},
          "ScreenAssigner": { "NormalMessage": "@Title", "MissionMessage": "@Message", "MessageNormal": "@Title", "MessageMission": "@Message", "_Image01": "@Icon", "_Image02": "@Picture" },
          "children": { {{string.Join(",", views.SelectMany(view => view).Distinct().Select(part => $$"""
            "{{part}}": { "text": {}, "image": {}, "button": {}, "Typewriter": {}, "group": {}, "entrance": {}, "LevelSectionView": { "Bar": "", "Icon": "" } }
            """))}} } }
        """;

    /// <summary>
    /// Make gives this to music groups as their clip, so code that asks for a length gets 1.
    /// </summary>
    sealed class Silence : Sound { public override float Length => 1; }

    /// <summary>
    /// Tells Fill which fields are declared as never null; the nullable ones are left alone.
    /// </summary>
    static readonly NullabilityInfoContext nullability = new();

    public GManager Hub { get; }
    public UIManager Screens => Hub._uiManager;
    public MoneyController Wallet => Hub._moneyController;
    public PlayerManager Player => Hub._playerManager;

    /// <summary>The sequencer's number of the level, which it saves. The first one is for learning; this begins after it.</summary>
    public int Level { get => Preferences.GetInt("Level", 2); set => Preferences.SetInt("Level", value); }
    /// <summary>
    /// Handed to the hub during Loading, so a change counts from the next load on.
    /// </summary>
    public string ChapterType = "Normal";
    /// <summary>
    /// How many of the three waypoints are checkpoints, counted from the first: 0 means none, 2 the
    /// first two.
    /// </summary>
    public int CheckPoints;

    /// <summary>
    /// Parent of all that belongs to the current level; null until the first one is built, and
    /// replaced by each load.
    /// </summary>
    SceneObject? scenery;

    /// <summary>
    /// MakeHub comes first, then the private constructor that wires the events, then this body.
    /// </summary>
    public Stage(string? saves = null) : this(MakeHub(saves))
    {
        Hub.TimerOn = Hub.StarSystemOn = Hub.CheckPointSystemOn = Hub._GoldBardUI = Hub._TicketUI = true;
        Hub.missionInfoData.MapDatas.AddRange([new(), new()]);
        Hub.ChapterInfoAssignedEvent += _ => Hub.characterUpgradePackOffer.rewardsBridge.PayOwed();
        foreach (var type in (string[])["Special Ops", "PVP"]) Hub.missionInfoData.bonusChapterTypes.Add(new() { bonusChapterTypeName = type });
    }

    public static Stage WithRealContent(string? content = null)
    {
        Play.Real("Rooftop yard", content: content);
        Play.Frame();
        var hub = Template.Find("hub/hub")!.Make().Get<GManager>()!;
        Fill(hub, hub.Object);                          // what isn't there yet
        new SceneObject("Services").Add<QMInitialize>();
        return new(hub);
    }

    Stage(GManager hub)
    {
        Hub = hub;
        Hub.rateUsEnabled = false;
        Hub.missionInfoData.LevelMissionInfos.Add(new() { Scene = "Level", MissionTitle = "A level" });
        // A win that was noted but not followed by a load, as when the game ended on the win
        // screen, still counts: level 2 won and then a new Stage on the same saves gives level 3.
        // Load takes the note away, so the step isn't made twice.
        if (Owed.Take("Next level").Count > 0) Level++;
        Hub.SC_LevelWonEvent += () => Owed.Write("Next level", ("Level", 1));
        Hub.SC_LoadNextLevelEvent += () =>
        {
            Level++;
            Load();
        };
        Hub.SC_ReloadSameLevelEvent += Load;
    }

    static GManager MakeHub(string? saves)
    {
        App.FindReachability = () => Reachability.LocalNetwork;
        Play.Start("{}", saves, ("templates/any", anything), ("assets/dot", """{ "Sprite": {} }"""), ("assets/EventManager", """{ "BWK_EventManager": {} }"""),
            ("assets/Config/PrivacyPolicyConfig", """{ "PrivacyPolicyConfig": { "AutoInitialize": true, "Mode": "Webpage" } }"""),
            ("assets/Config/DataUsageConsentConfig", """{ "DataUsageConsentConfig": { "AutoInitialize": true } }"""),
            ("assets/Config/ZephyrConfig", """{ "ZephyrConfig": { "AutoInitialize": true } }"""),
            ("assets/Config/MarqueeConfig", """{ "MarqueeConfig": { "AutoInitialize": true } }"""),
            ("assets/Config/DummyMediationServiceConfig", """{ "DummyMediationServiceConfig": { "OfferInterstitial": false, "OfferBanner": false } }"""));
        Play.Frame();
        // Filled in the callback of Add, as Stage does with the components it makes itself.
        return new SceneObject("Hub").Add<GManager>(hub => Fill(hub, hub.Object));
    }

    /// <summary>As the sequencer does: later than it is asked, the level first, then what is to be told about it.</summary>
    public void Load()
    {
        Owed.Take("Next level");
        Hub.SC_CurrentRealIndex(Level);
        // Runs on the hub, which outlasts the scenery that Loading destroys.
        Hub.Run(Loading());
    }

    IEnumerator<Wait> Loading()
    {
        yield return Wait.Frame;
        // The old level goes before the new one is built, so that the two are never there
        // together.
        if (scenery != null) scenery.DestroyNow();
        scenery = new("Scenery");
        var roster = Add<EnemyLevelManager>();
        roster._playerTrigger = [.. Enumerable.Range(0, 3).Select(i => AddWaypoint(checkPoint: i < CheckPoints))];
        Add<MissionSettings>();
        Add<PlayerManager>();
        yield return Wait.Frames(2);                      // until he has started
        // Chapters have five levels and both numbers start at 0: level 2 is chapter 0, level 1;
        // level 7 is chapter 1, level 1.
        Hub.SC_CurrentChapterInfo(ChapterType, "Chapter", (Level - 1) / 5, 5);
        // The name has to match the Scene of the mission info that the constructor adds.
        Hub.SC_CurrentLevelInfo("Level", (Level - 1) % 5);
        Hub.SC_OnSceneLoadCompleted("Level");
    }

    /// <summary>So far away that nobody gets there.</summary>
    PlayerTrigger AddWaypoint(bool checkPoint) => Add<PlayerTrigger>(waypoint =>
    {
        waypoint.CheckPoint = checkPoint;
        waypoint.MovePoint.Position = new(0, 0, -1e6f);
    });

    // ---- What players do

    public void Begin()
    {
        Load();
        Accept();
    }

    public void Accept()
    {
        // Loading takes a few frames; accepting sooner would meet a hub that hasn't been told
        // about the level.
        Loop.Advance(.1);
        Hub.AcceptButtonAndStartLevel();
        Loop.Advance(.1);
    }

    /// <summary>
    /// Sets the counts that a fight would leave and reports the win directly; no shot is fired.
    /// Five kills are entered whatever headShots is.
    /// </summary>
    public Stage ShootEverybody(int headShots = 0)
    {
        (Player._TotalKills, Player._TotalHeadShot) = (5, headShots);
        Hub.LevelCompleted();
        return this;
    }

    /// <summary>Waits for the rewards, takes them and accepts the next level.</summary>
    public void Continue()
    {
        Loop.Advance(8);
        Hub._EolScreenController.NextButton();
        Loop.Advance(2);
        Accept();
    }

    public Stage Lose()
    {
        Hub.LevelFailed("Player Dead");
        Loop.Advance(1.5);
        return this;
    }

    public void Restart()
    {
        Hub.RestrartPressed();
        // Confirms at once, whether or not the question was shown.
        Screens.ConfirmRestartButton.OnClick.Raise();
        Accept();
    }

    public void PassCheckPoint()
    {
        Hub._checkPointManager.CheckPointEnter();
        Hub.CheckPointStart(null);
        Loop.Advance(1);
        Hub.CheckPointUiCompleted();
    }

    // ---- What one sees

    /// <summary>But for services and remote settings, which aren't set up here.</summary>
    public string Errors => string.Join("\n", Play.Log.Where(line => line.StartsWith("ERROR") && !line.Contains("Zephyr") && !line.Contains("Initialization failed")));

    /// <summary>
    /// Needs screens and hub to agree: a level that runs behind an open screen doesn't count, nor
    /// does a missing hub.
    /// </summary>
    public bool IsPlaying => Screens.GameplayScreen.Active && !Screens.StartScreen.Active && !Screens.FailScreen.Active && !Screens.WinScreen.Active
        && !Screens.CheckPointScreen.Active && GManager.Current is { IsLevelStarted: true, IsLevelFailed: false, IsLevelCompleted: false, IsInCheckPoint: false };

    /// <summary>
    /// Fill goes first, so what setUp sets has the last word. Needs scenery, which Loading makes
    /// before it adds anything.
    /// </summary>
    T Add<T>(Action<T>? setUp = null) where T : Component, new() => new SceneObject(typeof(T).Name, scenery).Add<T>(component =>
    {
        Fill(component, scenery!);
        setUp?.Invoke(component);
    });

    // ---- Gives a component all that content would have to

    static void Fill(object item, SceneObject below)
    {
        foreach (var field in item.GetType().GetFields(BindingFlags.Instance | BindingFlags.Public))
        {
            var value = field.GetValue(item);
            // Fills lists and arrays that are empty, and other fields only if they are null and
            // not declared nullable. What real content has set therefore stays as it is.
            if (value is IList { Count: 0 } && field.FieldType is { IsArray: false, IsGenericType: true } or { IsArray: true }) FillList(item, field, below);
            else if (value == null && nullability.Create(field).ReadState == NullabilityState.NotNull) field.SetValue(item, Make(field.FieldType, field.Name, below));
        }
    }

    static void FillList(object item, FieldInfo field, SceneObject below)
    {
        var kind = field.FieldType.IsArray ? field.FieldType.GetElementType()! : field.FieldType.GetGenericArguments()[0];
        if (kind == typeof(EnemyController)) return;    // nobody lives here
        // Lists of numbers, texts or plain data stay empty, since made-up entries would count as
        // content.
        if (!kind.IsSubclassOf(typeof(SceneItem)) && !kind.IsSubclassOf(typeof(Asset)) && kind != typeof(BWKMusicManagerGroup)) return;
        var values = Array.CreateInstance(kind, 9);
        for (var i = 0; i < values.Length; i++) values.SetValue(Make(kind, $"{field.Name} {i}", below), i);
        // The array is typed as Array, so it is passed as one argument to the list's copying
        // constructor; as an object[] it would be spread into nine arguments.
        field.SetValue(item, field.FieldType.IsArray ? values : Activator.CreateInstance(field.FieldType, values));
    }

    /// <summary>
    /// Makes a value for a field by its type, with special cases before the general ones. Plain
    /// classes come from their parameterless constructor and aren't filled further. Components are,
    /// so their required fields must not lead back to the same type, or this would go on without
    /// end.
    /// </summary>
    static object Make(Type type, string name, SceneObject below)
    {
        if (type == typeof(string)) return "";
        if (type == typeof(string[])) return new[] { name };
        if (type == typeof(SceneObject)) return new SceneObject(name, below);
        if (type == typeof(Template)) return Template.Find("any")!;
        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(Template<>)) return Activator.CreateInstance(type, Template.Find("any"))!;
        if (type == typeof(BWKMusicManagerGroup)) return new BWKMusicManagerGroup { Clip = new Silence() };
        if (!type.IsSubclassOf(typeof(Component))) return Activator.CreateInstance(type)!;
        // Gives each component a parent of its own, below which its object stands.
        var parent = new SceneObject(name + " group", below);
        // The type is known only at run time, so the generic method is closed over it by
        // reflection.
        return typeof(Stage).GetMethod(nameof(AddFilled), BindingFlags.Static | BindingFlags.NonPublic)!.MakeGenericMethod(type).Invoke(null, [new SceneObject(name, parent)])!;
    }

    /// <summary>
    /// Passes its own object on as the parent, so the parts made for a component lie below it.
    /// </summary>
    static T AddFilled<T>(SceneObject item) where T : Component, new() => item.Add<T>(component => Fill(component, item));
}
