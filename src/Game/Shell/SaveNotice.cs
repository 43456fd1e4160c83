namespace Brindle.Game;

/// <summary>Tells the player what he would otherwise learn at his next start: that nothing is saved, or that his earlier game can't be read.</summary>
public sealed class SaveNotice : Component
{
    public Template<InvitationView> Unsaved, Lost;

    bool toldUnsaved, toldLost;
    InvitationView? news;

    /// <summary>Once each time that it happens, and never in the middle of a fight.</summary>
    protected override void OnFrame()
    {
        if (toldLost && news == null) Preferences.BeginAnew();
        toldUnsaved &= Preferences.Trouble != null;
        if (GManager.Current is not { isChapterInfoAssigned: true, InFight: false } hub) return;
        if (Preferences.Lost && !toldLost)
        {
            toldLost = true;
            news = hub.ShowPopup(Lost, () => { });
        }
        if (Preferences.Trouble == null || toldUnsaved) return;
        toldUnsaved = true;
        hub.ShowPopup(Unsaved, () => { });
    }
}
