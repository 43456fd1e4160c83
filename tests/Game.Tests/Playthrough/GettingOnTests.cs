/*
 * Plays one randomly chosen level with a Gamer, throws twenty random events into it, and then
 * demands that the level can still be finished. Live starts the level, waits for a first fight,
 * and alternates events, pauses and revivals before it hands over to Win or Lose. Time passes
 * almost wholly through Life.Frame, which moves the clock, runs the game for one frame and lets
 * FightView judge what came of it, so a fault on the way fails the test as well. The random
 * choices come from one Whim, which also seeds the Gamer.
 */
using Brindle.Game;
namespace Brindle.Tests;

/// <summary>
/// Somebody lives through a mission, and the strangest things happen to him in it, most of all in moments that are soon over. Whatever it was: in the
/// end he can still win, and still lose. <see cref="FightView"/> asks the other questions on the way.
/// </summary>
public class GettingOnTests
{
    const double Patience = 900;                        // seconds of play
    /// <summary>
    /// Win counts each revival and checks the count before it plays on: after the 60th he has one
    /// more second of play, and if the level isn't completed by then, the test fails.
    /// </summary>
    const int Losses = 60;

    /// <summary>
    /// CoastRoad and OpenWater stand here twice, so each takes two of the 21 places to pick from.
    /// </summary>
    static readonly string[] levels =
    [
        "Harbour1", "Harbour2", "Harbour3", "Harbour4", "Harbour5", "Harbour6", "Rooftops1", "Rooftops2", "Rooftops3", "Rooftops4", "Rooftops5",
        "CoastRoad", "CoastRoad", "OpenWater", "OpenWater", "B-P-Level01", "B-R-Level01", "B-S-Level01", "Match1", "Match2", "Match3",
    ];

    /// <summary>They come seldom, and those who test by hand hardly ever do something in them.</summary>
    static readonly (string Name, Func<bool> IsNow)[] moments =
    [
        ("on his way with the knife", () => Player.BringsKnife),
        ("with somebody at knife point", () => Player.CurrentPlayerTrigger is { HoldsEnemy: true }),
        ("reloading", () => Player.Reloading),
        ("looking through a scope", () => Player is { IsZoomedIn: true, LooksThroughScope: true }),
        ("behind a door", () => Player.IsSlowMotionActive),
        ("kicking it in", () => Player.CurrentPlayerTrigger is { SlowMotion: true, IsPlayerExit: false } && !Player.IsSlowMotionActive),
        ("getting into a seat", () => Player.CurrentPlayerTrigger is { Mission: true, IsPlayerExit: false }),
        ("just before a checkpoint", () => Player.CurrentPlayerTrigger is { IsCheckPointAhead: true } && !Hub.IsInCheckPoint),
        ("at a checkpoint", () => Hub.IsInCheckPoint),
        ("watching the last bullet", () => Player.LastBulletMoving),
        ("when the last one falls", () => Player.HasWon && Hub.InFight),
        ("watching a scene", () => Hub is { InFight: true, Cutaway.ActiveInScene: true }),
        ("found", () => Player._canShootable),
    ];

    static GManager Hub => GManager.instance;
    static PlayerManager Player => Hub._playerManager;
    static bool Fights => FightView.Fights;

    [Fact]
    public void Whatever_happens_he_can_win_and_lose() => Whim.Try(2, whim => new Life(whim).Live());

    sealed class Life(Whim whim)
    {
        /// <summary>
        /// The draws for gamer, level and frame are made in the order of these fields, so moving a
        /// field changes what the same sequence of draws leads to. Stays makes the gamer turn down
        /// invitations, which would lead him out of the level under test.
        /// </summary>
        readonly Gamer gamer = new(whim.Below(1000)) { Stays = true };
        readonly FightView view = new();
        readonly HashSet<string> had = [];              // of the moments
        readonly string level = whim.Pick(levels);
        readonly double frame = whim.Pick([1 / 60.0, 1 / 30.0]);            // seconds; players can choose

        public void Live()
        {
            // Must be set before Begin, so that the game finds a network from its first frame on.
            App.FindReachability = () => Reachability.LocalNetwork;
            whim.Tell(level);
            Begin();
            // Ends early at the first moment in which he can act. If none comes within 60 seconds
            // the events begin all the same, and those that need a fight do nothing.
            PlayOn(60, () => Fights);
            for (var i = 0; i < 20; i++)
            {
                // An event that is listed several times takes more places in the draw: "wait for
                // it" and "die" have three each. Many check for themselves whether they fit the
                // moment, and otherwise pass without effect.
                whim.Do(("play", () => PlayOn(8)), ("play", () => PlayOn(8)), ("play", () => PlayOn(2)), ("wait for it", WaitForIt), ("wait for it", WaitForIt), ("wait for it", WaitForIt),
                    ("fell one", FellOne), ("fell one", FellOne), ("fell all", () => Fell(0)), ("fell all", () => Fell(0)), ("leave one", () => Fell(1)), ("die", Die), ("die", Die), ("die", Die), ("time over", RunOutOfTime), ("hostage dies", LoseHostage),
                    ("look aside", LookAside), ("look away", LookAway), ("hitch", Hitch), ("pause", () => Press(Key.Escape)), ("go home", GoHome), ("begin anew", BeginAnew), ("press", PressAny), ("press", PressAny),
                    ("aim", () => Press(Key.MouseLeft)), ("cover", () => Press(Key.MouseRight)), ("reload", () => Press(Key.R)), ("knife", () => Press(Key.V)), ("other fire", () => Press(Key.B)));
                Wait(whim.Pick([0, .1, .4, 1, 3, 6]));
                // In about one case of three a loss is left standing, so that the next events also
                // meet him on that page.
                if (whim.Below(3) > 0) Revive();
            }
            Assert.Equal([], Play.Log.Where(line => line.StartsWith("ERROR")));
            if (whim.Below(3) == 0) Lose();
            else Win();
        }

        void Begin()
        {
            Play.Real(level: level);
            Loop.Advance(1);
        }

        // ---- What he is asked in the end

        void Win()
        {
            whim.Tell("WIN");
            var (end, losses) = (Time.Real + Patience, 0);
            while (!Hub.IsLevelCompleted)
            {
                Assert.True(Time.Real < end && losses < Losses, $"It can't be won: {FightView.Scene}");
                // A match can't be revived, so its loss counts as a proper end here. Elsewhere
                // each loss is undone and play goes on, within the same 900 seconds.
                if (Hub.IsLevelFailed)
                {
                    if (Hub.scenePvpManager != null) return;            // that's the end of a match
                    whim.Tell(Hub._uiManager.FailReasonText.Value);
                    Revive();
                    losses++;
                }
                PlayOn(1, () => Hub.IsLevelCompleted || Hub.IsLevelFailed);
            }
        }

        /// <summary>Who does nothing at all runs out of time, if he has any.</summary>
        void Lose()
        {
            if (Hub._MissionSettings.Tutorial) return;
            whim.Tell("LOSE");
            // If an event has already lost him the level, the loop below would end at once and
            // prove nothing about losing from here.
            Revive();
            for (var end = Time.Real + Patience; !Hub.IsLevelFailed && !Hub.IsLevelCompleted;)
            {
                Assert.True(Time.Real < end, $"It can't be lost: {FightView.Scene}");
                // In a fight nobody acts, so that the clock or the enemies can beat him. Outside
                // of one the gamer has to play, or he would stay on a page or in a scene where no
                // time runs out.
                if (Fights) Wait(1);
                else PlayOn(1);
            }
        }

        // ---- Time

        void Frame() => Frame(frame);

        /// <summary>
        /// The clock goes first, because the frame that follows has to see the new time. The view
        /// comes last and judges the finished frame, also after a new start.
        /// </summary>
        void Frame(double seconds)
        {
            ((DrivenClock)Time.Clock).Advance(seconds);
            Loop.Frame();
            if (!Loop.Running) Begin();                 // he may have met that button
            view.Watch();
        }

        void Wait(double seconds)
        {
            for (var end = Time.Real + seconds; Time.Real < end;) Frame();
        }

        /// <summary>
        /// Two frames down and two frames up, so that the game meets both states, and a second
        /// press of the same key counts as a new one.
        /// </summary>
        void Press(Key key)
        {
            Input.Press(key);
            Wait(2 * frame);
            Input.Release(key);
            Wait(2 * frame);
        }

        /// <summary>After a while he closes whatever lies over the game.</summary>
        bool PlayOn(double seconds, Func<bool>? there = null)
        {
            // The condition is asked before each frame, so true means that it holds now and
            // nothing has moved since. The gamer acts before the frame that is to take in his
            // keys. Escape comes on average once in 400 frames with a free mouse, which is about 7
            // seconds at 60 frames a second.
            for (var end = Time.Real + seconds; Time.Real < end;)
            {
                if (there?.Invoke() == true) return true;
                gamer.Act();
                Frame();
                if (!Input.Captured && whim.Below(400) == 0) Press(Key.Escape);
            }
            return false;
        }

        // ---- What happens to him

        void WaitForIt()
        {
            var moment = -1;
            // The first moment in the list that holds and hasn't been had in this life wins. With
            // "reloading" already had, for example, a reload no longer stops the play, and he goes
            // on for up to 40 seconds to meet another one.
            if (!PlayOn(40, () => (moment = Array.FindIndex(moments, one => !had.Contains(one.Name) && one.IsNow())) >= 0)) return;
            had.Add(moments[moment].Name);
            whim.Tell(moments[moment].Name);
            Wait(whim.Pick([0, .2, .6]));
            whim.Do(("time over", RunOutOfTime), ("time over", RunOutOfTime), ("die", Die), ("hostage dies", LoseHostage), ("fell all", () => Fell(0)), ("reload", () => Press(Key.R)),
                ("look aside", LookAside), ("look away", LookAway), ("hitch", Hitch), ("pause", () => Press(Key.Escape)), ("go home", GoHome));
        }

        /// <summary>
        /// A new list at each call, so felling people while going through it can't disturb the
        /// loop, whatever happens to the list of all enemies.
        /// </summary>
        static List<EnemyController> InReach => Hub._enemyLevelManager._allEnemyList.FindAll(enemy => enemy.IsThere && Gamer.InSight(enemy.Head, Player.Outlook));

        /// <summary>As by a shot, which may wake the others.</summary>
        static void Fell(EnemyController enemy)
        {
            if (Player is { RaisesAlarm: true, IsAlarmStarted: false })
            {
                Player.IsAlarmStarted = true;
                GoBodyAndSuprise.TriggerAlarmStartedEvent();
            }
            enemy.Finish(default, enemy.Position, Player);
        }

        void FellOne()
        {
            if (Fights && InReach is { Count: > 0 } all) Fell(whim.Pick(all));
        }

        /// <summary>All but so many.</summary>
        static void Fell(int but)
        {
            // Counts only those in reach: with 1 the first of them is spared, and whoever is
            // hidden stays alive in any case.
            if (Fights) InReach.Skip(but).ToList().ForEach(Fell);
        }

        /// <summary>Nobody hits him anywhere else.</summary>
        static void Die()
        {
            if (Fights && Player.IsZoomedIn) Player._health.Kill();
        }

        static void RunOutOfTime()
        {
            // Fails the level directly instead of letting the clock run down, but only where a
            // running clock could have done it.
            if (Fights && Hub is { HasClock: true, IsTimeStarted: true }) Hub.LevelFailed("Time Over");
        }

        static void LoseHostage()
        {
            // Asks for InFight and not for Fights, so it can also strike during a scene, when he
            // himself can do nothing. The damage equals full health, whatever the hostage has
            // left.
            if (Hub.InFight && !Player.isLastBulletFired && Hub._enemyLevelManager._allHostagesList.Find(hostage => !hostage._isDead) is { } hostage) hostage.GetDamage(default, hostage.Position, hostage._health.Max);
        }

        /// <summary>Some frames take long.</summary>
        void Hitch()
        {
            // One to five frames of .1 to .7 seconds each. FightView counts such a frame as two
            // ordinary steps at most, so a hitch doesn't use up its patience.
            for (var i = whim.Below(5); i >= 0; i--)
                Frame(.1 + .2 * whim.Below(4));
        }

        // ---- What he does

        /// <summary>Once he has seen the page.</summary>
        void Revive()
        {
            if (!Hub.IsLevelFailed || Hub.scenePvpManager != null) return;
            // The wait for the page of the loss has no limit of its own, so the settings are
            // closed before it.
            if (Hub.SettingsMenuActive) Press(Key.Escape);
            while (!Hub._uiManager.FailScreen.Active) Frame();
            Hub.Revive();
            Frame();
            if (Hub.IsLevelCompleted) return;           // he had felled the last one
            Assert.Equal(Player._health.Max, Player._health.HealthAi);
            Assert.Equal(Player.CurrentWeaponOnFPSHand!.MaxBulletNumber, Player.CurrentBulletNumber);
        }

        void LookAside() => Input.MoveBy(new(whim.Pick([-3000, -500, 500, 3000]), whim.Pick([-2000, 0, 2000])));

        static void LookAway()
        {
            Loop.Focus(false);
            // Runs past Life.Frame, so FightView doesn't judge the two frames without focus, only
            // those after it has come back.
            Play.Frame(2);
            Loop.Focus(true);
        }

        /// <summary>Whatever he sees on a page of the mission.</summary>
        void PressAny()
        {
            if (!Input.Captured && (Hub.Phase is LevelPhase.AtCheckpoint or LevelPhase.Lost || Hub.SettingsMenuActive)) whim.Press(but: control => control.Object.Name == "Quit");
            Frame();
        }

        void GoHome() => Choose(Hub._uiManager.HomeButton, () => Hub.ReturnToHomeScreen(true));
        void BeginAnew() => Choose(Hub._uiManager.RestartButton, Hub.RestartFromSettings);

        void Choose(SceneObject inSettings, Action what)
        {
            if (!Fights) return;
            Press(Key.Escape);
            Wait(.3);
            // Not every moment offers this button. Without it he does nothing more, and the
            // settings stay as Escape left them for the next event.
            if (!inSettings.ActiveInScene) return;
            Hub.SetMenuSettings(false);
            what();
        }
    }
}
