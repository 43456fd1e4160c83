namespace Brindle.Game;

// Who plays whom.
public sealed partial class PvpController
{
    int skin, armour;                                   // what the opponent wears
    bool met;

    void Meet()
    {
        met = true;
        GetRequestPlayerInfoEvent.Raise();
        GetRequestOpponentInfoEvent.Raise();
        (skin, armour) = (Chance.Source.Next(), Chance.Source.Next());
    }

    public void GetPlayerInfo(string name, int points, Sprite flag) => Fill(PlayerInfos, name, points, flag);
    public void GetOpponentInfo(string name, int points, Sprite flag) => Fill(OpponentInfos, name, points, flag);

    /// <summary>On his cards, until the league tells anew.</summary>
    public void AddPlayerPoints(int points)
    {
        foreach (var card in PlayerInfos)
            if (int.TryParse(card.Points?.Value, out var before)) card.Points.Value = $"{before + points}";
    }

    static void Fill(List<PlayerCardView> cards, string name, int points, Sprite flag)
    {
        foreach (var card in cards)
        {
            card.Name.Value = name;
            card.Points?.Value = $"{points}";
            card.Flag.Sprite = flag;
        }
    }

    public string OpponentName => OpponentInfos is [var card, ..] ? card.Name.Value : "";

    /// <summary>Gives a marksman the looks of whoever was found last. Whoever tries out an arena has looked for nobody.</summary>
    public void DressOpponent(SceneObject marksman)
    {
        if (!met) Meet();
        if (marksman.GetBelow<StoreProductSkinBridge>(inactive: true) is { } head) head.SelectSkinAndAssignToChar(skin % head.Skins.Children.Count);
        if (marksman.GetBelow<StoreProductArmorBridge>(inactive: true) is { } clothes) clothes.SelectArmorAndAssignToChar(armour % clothes.AllAccessorize.Children.Count);
    }
}

/// <summary>Who plays, with his points in the league where there is room for them.</summary>
public sealed class PlayerCardView : Component
{
    public Text Name;
    public Text? Points;
    public Image Flag;
}
