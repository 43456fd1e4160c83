/*
 * Recomputes the HUD on each OnFollow from the state of the player, the level phase and the
 * mission, so other code changes that state and not the parts. ShowHud works out a few shared
 * answers first (aiming, scope, waypoint, cutaway) and hands each part its condition through Show,
 * while the two focus images get their alpha through Fade. Buttons that grow and shrink go through
 * methods which remember what they last showed, so asking again every time starts no new tween.
 */
namespace Brindle.Game;

// What the player sees while he plays. Nobody switches parts of the HUD: each is there as long as its line says so.
public sealed partial class GManager
{
    const float FadeSpeed = 5;                          // a scope comes and goes in a fifth of a second

    bool hintsFollowed;                                 // those of the first level

    /// <summary>
    /// True from the last bullet's shot on, or while a cutaway camera is active; it hides the
    /// gameplay screen and holds camera input back.
    /// </summary>
    bool Watching => _playerManager.isLastBulletFired || Cutaway is { ActiveInScene: true };

    /// <summary>The first level does without the number of kills, and score matches have scores instead.</summary>
    public bool hideKillNumbers => _MissionSettings.Tutorial || currentChapterType == ChapterTypeNames.PVP;

    protected override void OnFollow()
    {
        // Comes before FollowFight, so what that changes can appear in the HUD one call later.
        ShowHud();
        FollowFight();
    }

    void ShowHud()
    {
        // Without a player or mission every part stays as it was last set.
        if (!HasPlayer || mission == null) return;
        var (ui, he, first) = (_uiManager, _playerManager, _MissionSettings.Tutorial);
        var here = he.CurrentPlayerTrigger;
        var (aims, scope) = (he.IsZoomedIn, ThroughScope);

        Show(ui.GameplayScreen, Phase is LevelPhase.Playing or LevelPhase.Lost && page == null && !Watching);
        // After the fight endLingers keeps this up until ShowEnd clears it, .3 s after the page
        // opens, so no gap shows in between.
        Show(ui.KillCamRoot, Watching && (InFight || endLingers));
        Show(ui.LastBulletFaster, he is { isLastBulletFired: true, HasSeenIt: false });
        Show(ui.LastBulletTriumph, (IsLevelCompleted || he.isLastBulletFired && !he.LastBulletMoving) && currentLevelMissionInfo?.Triumph != null);
        var scene = Cutaway is { ActiveInScene: true } view && !he.isLastBulletFired ? view.GetAbove<CinematicCameraSystem>() : null;
        Show(ui.SceneTitle, scene is { Title: not "" });
        if (scene != null) (ui.SceneTitleText.Value, ui.SceneLineText.Value) = (scene.Title, scene.Line);
        he._mainCamera.Outlines = !Watching;            // nobody aims then
        DisableCameraInput(!InFight || Watching);

        // ---- Aim
        Show(ui.WhiteDot, he.MayAim && !aims);
        Show(ui._FocusButtonGO, he.MayAim && !aims);
        ui._FocusButton.Interactable = !he.gunSwitchQueued && !he.tempWeaponQueue;
        Show(ui.TargetImage, aims);
        Show(ui.ZoomOutButton, aims && !he.ZoomInputDisable);
        Show(ui.ZoomOutOnFoot, here is not { Vehicle: true });
        Show(ui.ZoomOutSeated, here is { Vehicle: true });
        // Hidden at full health unless he aims or a gain is still being shown.
        Show(ui._playerHealthBarRoot, aims || he._health.HealthAi < he._health.Max || ui.HealthGained.Object.Active);
        Show(ui._attentionBar, aims && he.TheyLook);
        Show(ui.ReloadImage, he.Reloading && here is { IsPlayerExit: false });
        // Doesn't ask for the zoom, unlike the alpha set below, so the lens can still fade out
        // after he stops aiming.
        Show(ui.FocusSniperImage, he.LooksThroughScope);
        Fade(ui.FocusImage, aims && !scope ? ui.FocusColor.A : ui.NormalColor.A);
        Fade(ui.FocusSniperImage, scope ? ui.FocusSniperColor.A : ui.NormalColor.A);

        // ---- Weapon and knife
        Show(ui.BulletTextRoot, !first || hintsFollowed);
        // With 12 of 30 bullets it shows, with 30 of 30 it doesn't; with no weapon in hand the
        // comparison with null is false, which hides it too.
        ShowReloadButton(!he.Reloading && he.CurrentBulletNumber < he.CurrentWeaponOnFPSHand?.MaxBulletNumber);
        ShowChangeGunAutoFireButton(he.currentGunType == PlayerManager.PlayerGunType.Rifles);
        Show(ui.GunSemiShootGroup, he.IsAutoFire);
        Show(ui.GunAutoShootGroup, !he.IsAutoFire);
        Show(ui.KnifeButton, he.MayUseKnife);
        Show(ui.KnifeHold, he.BringsKnife || here is { HoldsEnemy: true });           // so he has read it before his time runs
        Show(ui.KnifeFirstStroke, he.KnifeSelectedIndex == 0);
        Show(ui.KnifeSecondStroke, he.KnifeSelectedIndex > 0);

        // ---- How it goes
        Show(ui.BossHealth, _enemyLevelManager._allEnemyList.Exists(enemy => enemy is { isBoss: true, IsThere: true } && enemy._health.HealthAi < enemy._health.Max));
        Show(ui.IndicatorRoot, !first);
        Show(ui.KillNumberRoot, !aims && !hideKillNumbers && ui.NewsBesideLens.Children.Count == 0);
        he.UpdateKillInfoUI();
        // Aiming hides the clock, except until the time in clockMatters.
        var clock = !first && (!aims || Time.Now < clockMatters);
        Show(ui.TopStarsRoot, clock && HasStars);
        Show(ui.TimerRoot, clock && HasClock);
        Show(ui.PVPScoreAndTimerInGameUIRoot, currentChapterType == ChapterTypeNames.PVP && here != null && !ui.PVPScoresAndPlayersRoot.Active);

        _storyController.Stand(scope ? ui.RadioBesideLens : ui._GameplaySpawnPoint, withPicture: !scope);

        // ---- Ways out, in the settings
        var story = !isOnExtraLevel && isOnMenuOrInLevel && Phase is LevelPhase.Playing or LevelPhase.AtCheckpoint;
        Show(ui.HomeButton, story);
        Show(ui.RestartButton, story);
        Show(ui.LeaveButton, isOnExtraLevel && IsLevelStarted);

        // ---- Hints of the first level
        var hint = first && !hintsFollowed;
        // The hand stays through both steps: hold to aim, then let go, which is what fires in
        // ClickUp.
        Show(ui.HandIcon, hint && (aims || he.MayAim));
        Show(ui.HoldAim, hint && he.MayAim && !aims);
        Show(ui.ReleaseFinger, hint && aims);
    }

    static void Show(Component part, bool shown) => Show(part.Object, shown);

    static void Show(SceneObject part, bool shown)
    {
        // Writes on a change alone, as this runs for every part each time.
        if (part.Active != shown) part.Active = shown;
    }

    internal static void Fade(Image part, float to)
    {
        var step = FadeSpeed * Time.RealDelta;
        // Clamping the target to one step around the present alpha prevents overshooting: with a
        // step of .1, .35 goes to .45 on the way to 1, and .95 lands on 1.
        part.Color = part.Color with { A = Math.Clamp(to, part.Color.A - step, part.Color.A + step) };
    }
}
