/*
 * Holds the prefabs, switches and level numbers for one-time popups, the page link, tickets,
 * rating and the league animation, together with the calls through which other code asks for them.
 */
namespace Brindle.Game;

// What is explained, asked or offered once.
public sealed partial class GManager
{
    // ---- Explanations
    public bool ShowRifleInfoFirstTime, ShowSniperInfoFirstTime;
    /// <summary>
    /// May be unset, like the other popups here, so whatever spawns one has to allow for null.
    /// </summary>
    public Template<UIAssigner>? OnBoardPopup;
    public Template<UIAssigner>? OnBoardPopup_PVP_Prefab, OnBoardPopup_PVPStart_Prefab, OnBoardPopup_BattlePass_Prefab, OnBoardPopup_SpecOps, OnBoardPopup_SpecOpsStart;

    /// <summary>What they press for the player.</summary>
    public Button? OnBoardPopup_PVPMenu_Button, OnBoardPopup_PVPSearchStart_Button, OnBoardPopup_BattlePass_MenuButton;

    // ---- The game's own page
    public bool showFacebookLink;
    public string facebookLink = "";
    public int showFacebookLinkStartLevel = 1, showFacebookLinkInterval = 15;

    // ---- Tickets
    public int ticketInfoSpawnLevel = 10, ticketInfoFreeTickets;
    public Template<UIAssigner>? ticketInfoPrefab;
    /// <summary>
    /// Nullable apart from its prefab: one can be set without the other.
    /// </summary>
    public SceneObject? ticketInfoSpawnPoint;

    // ---- Rating
    public bool rateUsEnabled = true;
    public int rateUsStartLevel = 5, rateUsInterval = 10;

    // ---- League
    public EventList StartLeagueListAnimationEvent;
    /// <summary>
    /// Readable from anywhere, but only the hub itself can change it; false to begin with.
    /// </summary>
    public bool leagueAnimFinished { get; private set; }

    public void OnboardingPopup_PVP() { }
    public void OnboardingPopup_BattlePass() { }
    public void OnboardingPopup_SpecOps(int value) { }
    public void LeagueListAnimationCompleted() { }
}
