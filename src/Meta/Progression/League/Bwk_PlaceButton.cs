namespace Brindle.Meta;

/// <summary>Tells in the menu where the player stands in the league, as soon as he has won a match.</summary>
public sealed class Bwk_PlaceButton : Component
{
    public BWK_RankManager _bwkRankManager;
    public Text Place;

    protected override void OnEnabled() => ShowButtonPlace();

    public void ShowButtonPlace()
    {
        Place.Object.Active = _bwkRankManager.HasWonMatches;
        Place.Value = $"{_bwkRankManager.ReturnPlayerOrder() + 1}";
    }
}
