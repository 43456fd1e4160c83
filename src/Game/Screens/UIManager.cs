namespace Brindle.Game;

/// <summary>Where the parts of all lasting screens are. What may be left out is there for content's own wiring.</summary>
public sealed class UIManager : Component
{
    // ---- Screens, and what is shown above them
    public SceneObject StartScreen, FailScreen, WinScreen, CheckPointScreen;
    public SceneObject? SettingsScreen;
    public SceneObject GameplayScreen, MainMenuRoot, LoadingScreen;

    /// <summary>Messages, popups, windows and flying icons are made below it.</summary>
    public SceneObject UnderLoadingScreenPoint;

    /// <summary>Where a special operation has its start screen: below the settings, as the other pages.</summary>
    public SceneObject? OperationPoint;

    /// <summary>The operator's messages are made below it.</summary>
    public SceneObject _GameplaySpawnPoint;

    // ---- Aim, fire and health
    public Image _FocusButtonGO;
    public Button _FocusButton;
    public Image WhiteDot, FocusImage, FocusSniperImage, ReloadImageBar, ReloadImage;
    public Color FocusColor = Color.White, FocusSniperColor = Color.White, NormalColor = Color.White;
    public Image TargetImage, TargetImageDot;
    public SceneObject BulletTextRoot;
    public Text ReloadText;
    public Image KnifeButton;

    /// <summary>Flashes when the player is hit.</summary>
    public Image DamageImage;
    public Image _damageCircle, _attentionBar;
    public SceneObject _attentionText;

    /// <summary>The words of that warning, until he knows.</summary>
    public SceneObject CoverHint;
    public Slider _playerHealthBar01, _playerHealthBar02;
    public SceneObject _playerHealthBarRoot, IndicatorRoot;

    /// <summary>Beside the bar, for a moment.</summary>
    public Text HealthGained;

    /// <summary>Says why, the first time.</summary>
    public SceneObject RecoverHint;
    public SceneObject BossHealth;
    public Slider BossHealthBar01, BossHealthBar02;
    public Sprite DocumentSprite;
    public Image KnifeTimerImage;
    public SceneObject KnifeHold, KnifeFirstStroke, KnifeSecondStroke;

    // ---- Clock, stars, kills and weapon
    public Text TimerText;
    public SceneObject TimerRoot;
    public Image TimerImageBackground;

    /// <summary>News of kills and stars are made below it.</summary>
    public SceneObject HeadShotSpawnPoint;

    /// <summary>The same for who looks through a scope, and the operator's messages: where no target is.</summary>
    public SceneObject NewsBesideLens, RadioBesideLens;
    public SceneObject KillCamRoot, LastBulletFaster, LastBulletTriumph, SceneTitle, TopStarsRoot;

    /// <summary>Who is seen in a scene, and a line about him.</summary>
    public Text SceneTitleText, SceneLineText;
    public Image[] TopStars = [];
    public Image TopStarsTimeBar;

    /// <summary>On that bar, for the first and the second star that falls.</summary>
    public SceneObject[] TopStarsMarks = [];
    public SceneObject KillNumberRoot;
    public Text KillNumberText;
    public SceneObject ZoomOutButton, ReloadButton;

    /// <summary>What the button says: on vehicles there is no cover.</summary>
    public SceneObject ZoomOutOnFoot, ZoomOutSeated;

    /// <summary>By kind of weapon: pistol, rifle, sniper rifle.</summary>
    public Sprite[] AimButtonGunTypeSprites = [], WeaponInfoSprites = [];
    public Image AimButtonImage, WeaponInfoImage;

    /// <summary>The groups show what a press changes to.</summary>
    public SceneObject ChangeGunAutoFireModeButtonRoot, GunSemiShootGroup, GunAutoShootGroup;
    public SceneObject[] MissionProgress = [];

    // ---- Start screen
    public Text LocationNameText;
    public Text? TargetNameText;
    public SceneObject MenuDescriptionRoot;
    public Text MissionDescriptionText, TimePrizeText, BulletNumberText, EnemyNumberText;

    /// <summary>What explains the times, where there is a clock.</summary>
    public SceneObject[] StarRules = [];
    public SceneObject StealthRule;

    /// <summary>Between the home screen and the fight that stands still behind it.</summary>
    public SceneObject? HomeScrim;
    public Image? MissionImage;
    public Text? OperationTypeText;
    public Button? AcceptButton, AcceptMissionButton;
    public SceneObject AcceptMissionButtonRoot;

    /// <summary>There while a mission that was won is to be played again.</summary>
    public SceneObject? NextMissionButton;
    public Button? RVBulletButton;
    public SceneObject RVBulletButtonRoot;
    public Text ChapterNameText;
    public Button? ContinueMissionButton;
    public SceneObject ContinuetMissionButtonRoot, StartMissionInfoSpawnPoint, StartMissionInfoRoot;

    /// <summary>By kind of weapon: pistol, rifle, sniper rifle.</summary>
    public Sprite[] GunSprites = [];

    // ---- Fail screen
    public Button RestartFailButton, SkipFailButton, ReviveFailButton;
    public Text? FailTitleText;
    public Text FailReasonText;

    /// <summary>Asks before a checkpoint is given up. It may offer the ways around that, too.</summary>
    public SceneObject ConfirmRestartRoot;
    public Button ConfirmRestartButton;
    public Button? ConfirmSkipButton, ConfirmReviveButton;

    // ---- Win screen
    public Button? NextButton;
    public SceneObject NextButtonGroup, RestartButtonGroup, MultiplyButtonGroup, Multiplicator;

    public Template<RewardView> RewardPrefab;
    public Text? Title01, Title02, AccuracyNumberText, AccuracyRewardText, HeadShotTotalText, HeadShotRewardText, KilledTotalText, KilledRewardText;
    public Text TotalText, TotalRewardsText_New, MultipliedScoreText;
    public Text? StealthTotalText, StealthRewardText, LevelTimeText;
    public List<Text> BetterThanTexts = [];

    /// <summary>In the order of <see cref="RewardIcon"/>.</summary>
    public Sprite[] RewardsSprite = [];
    public Sprite Icon(RewardIcon what) => RewardsSprite[(int)what];

    // ---- Checkpoint screen
    public Text? AccuracyCheckPointNumberText, AccuracyCheckPointRewardText, HeadShotCheckPointTotalText, HeadShotCheckPointRewardText;
    public Text? KilledCheckPointTotalText, KilledCheckPointRewardText, TotalCheckPointText;
    public SceneObject CheckPointOfferRoot, CheckPointOfferHealthRoot;
    public List<Slider> CheckPointOfferHealthBars = [];
    public Text CheckPointOfferHealthText;
    public Button ContinueButton;
    public SceneObject BoostHealthButtonRoot, ConfirmCheckPointContinueRoot;
    public Image HealthBackgroundCheckPoint;
    public Sprite NormalHealthBackgroundCheckPoint, LowHealthBackgroundCheckPoint;
    public SceneObject CheckPointRewardSpawnPoint;
    public Text ExtraRewardCheckPointText, TotalExtraRewardCheckPointText;
    public SceneObject ExtraRewardRWButtonRoot;
    public Button? ExtraRewardRWButton;

    // ---- Currencies
    public Text CoinText, StarText, DiamondText, TicketText;
    public SceneObject AllCurrenciesRoot;

    /// <summary>Where the currencies stand on screens with a notch.</summary>
    public SceneObject neweriPhoneModelCurrencyRootLocation;
    public SceneObject CoinGroupRoot, StarGroupRoot, GoldBarGroupRoot, TicketGroupRoot;

    // ---- Hints of the first level
    public Text HoldAim, ReleaseFinger;
    public SceneObject HandIcon;

    // ---- Menus
    public SceneObject? CharacterMenu;

    /// <summary>By kind of weapon: pistol, rifle, sniper rifle.</summary>
    public List<SceneObject> WeaponSideMenus = [];
    public List<SceneObject> CosmeticSideMenus = [];
    public SceneObject MissionInfoScreen, LeagueScreen, PVPAndLeagueRoot;

    // ---- Score matches
    public SceneObject PVPWinScreen, PVPx2ClaimButtonRoot, PVPNoThanksButtonRoot, PVPPlayAgianRoot, PVPRewardsSpawnPoint;
    public Text PVPTotalRewardsText_New;
    public SceneObject PVPFailScreen, PVPDrawScreen, PVPScoreAndTimerInGameUIRoot, PVPScoresAndPlayersRoot;
    public Text PVPTimerText;

    /// <summary>The player's share of all points.</summary>
    public Slider? PVPLeadBar;

    /// <summary>Who leads, in the last seconds; and what the opponent has just scored.</summary>
    public SignView? PVPLead, PVPBotPoints;

    /// <summary>During the match, and after it.</summary>
    public List<Text> PVPPlayerScoreTexts = [], PVPBotScoreTexts = [];
    public Text PVPFailReasonText;

    // ---- Others
    /// <summary>In the settings, while a level is played: those of the story wait behind the home screen, others can only be left.</summary>
    public SceneObject HomeButton, RestartButton, LeaveButton;
    /// <summary>Hidden while the league's list is shown.</summary>
    public List<SceneObject> LeagueBGImages = [];
    public Template<InvitationView>? facebookLinkPrefab;
}
