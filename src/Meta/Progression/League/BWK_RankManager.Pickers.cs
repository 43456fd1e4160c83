/*
 * Keeps the chosen flag and face as indexes in Preferences and lets the player change them in two
 * windows that Open builds alike. A click goes through UpdatePlayerFlag or UpdatePlayerAvatar,
 * which save, move the mark and redraw; the window stays open until it is closed.
 */
namespace Brindle.Meta;

// The player's flag and his face, and the windows that he chooses them in.
public sealed partial class BWK_RankManager
{
    /// <summary>Faces that players choose between.</summary>
    public Sprite[] AvatarSpriteList = [];
    public Template<LeaguePickerView> FlagTemplateWindow, AvatarTemplateWindow;
    public Template<LeaguePickView> FlagTemplate, AvatarTemplate;

    /// <summary>Whatever shows the player's face.</summary>
    public Image[] PlayerAvatarImage = [];

    /// <summary>Heard with each choice.</summary>
    public EventList ButtonSound;

    readonly List<LeaguePickView> flags = [], avatars = [];

    /// <summary>
    /// A saved 8 with only 5 pictures left gives 4. An empty list gives 0, which is no valid index,
    /// so ShowAvatar checks the length first.
    /// </summary>
    int PlayerFlag => Saved("PlayerFlag", flagList);
    int PlayerAvatar => Saved("PlayerAvatar", AvatarSpriteList);

    /// <summary>There may be fewer of them today than when he chose.</summary>
    int Saved(string what, Sprite[] from) => Math.Clamp(Preferences.GetInt(Key(what)), 0, Math.Max(from.Length - 1, 0));

    public void CreateFlagSelectionWindow() => Open(FlagTemplateWindow, FlagTemplate, flagList, flags, PlayerFlag, UpdatePlayerFlag);
    public void CreateAvatarSelectionWindow() => Open(AvatarTemplateWindow, AvatarTemplate, AvatarSpriteList, avatars, PlayerAvatar, UpdatePlayerAvatar);

    /// <summary>
    /// Moves the mark only and saves nothing; with no window open the list is empty and nothing
    /// happens.
    /// </summary>
    public void FlagSelection(int index) => Mark(flags, index);
    public void AvatarSelection(int index) => Mark(avatars, index);

    public void UpdatePlayerFlag(int index)
    {
        // Saved first, because UpdateRankData reads the flag back from Preferences.
        Preferences.SetInt(Key("PlayerFlag"), index);
        FlagSelection(index);
        UpdateRankData();
    }

    public void UpdatePlayerAvatar(int index)
    {
        Preferences.SetInt(Key("PlayerAvatar"), index);
        AvatarSelection(index);
        ShowAvatar();
    }

    void ShowAvatar()
    {
        if (AvatarSpriteList.Length == 0) return;
        foreach (var image in PlayerAvatarImage) image.Sprite = AvatarSpriteList[PlayerAvatar];
    }

    void Open(Template<LeaguePickerView> frame, Template<LeaguePickView> item, Sprite[] from, List<LeaguePickView> picks, int chosen, Action<int> choose)
    {
        var window = frame.Make(parent: AnimCanvasParentPoint);
        // The list outlives the window, so it is emptied here and on closing; otherwise Mark would
        // also reach picks of an earlier window.
        picks.Clear();
        foreach (var (i, sprite) in from.Index())
        {
            var pick = item.Make(parent: window.Items);
            pick.Picture.Sprite = sprite;
            pick.Choose.OnClick += () => { choose(i); ButtonSound.Raise(); };
            picks.Add(pick);
        }
        Mark(picks, chosen);
        window.Close.OnClick += () => { picks.Clear(); window.Object.Destroy(); };
    }

    static void Mark(List<LeaguePickView> picks, int chosen)
    {
        foreach (var (i, pick) in picks.Index()) pick.Chosen.Active = i == chosen;
    }
}
