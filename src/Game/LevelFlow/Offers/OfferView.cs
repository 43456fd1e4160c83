using QuillmoorGames;

namespace Brindle.Game;

/// <summary>Something for a video: what it is, what can be done, and what comes when it was taken.</summary>
public class OfferView : Component
{
    public Button Video, Decline, Continue;

    /// <summary>Shown while it is offered, and once it is taken.</summary>
    public SceneObject[] Offered = [], Taken = [];

    /// <summary>It doesn't outlast its level, which may be lost or left under it.</summary>
    protected override void OnCreated() => GManager.Current?.AddToDestroyOnSceneLoad(Object);

    /// <summary>Lets its first button offer a video, and reports that it does.</summary>
    public void OfferVideo(string adName, Action onSuccess)
    {
        var ads = Video.Object.GetAbove<BWK_AdIntegration>()!;
        ads.RWSuccessEvent += onSuccess;
        Video.OnClick += () => ads.ShowRewardedVideo(adName);

        var analytics = Video.Object.GetAbove<BWK_AnalyticsBridge>()!;
        analytics.SuggestedRewardedAdName = adName;
        analytics.AdAnalytics(adName, AdAction.Show, AdType.RewardedVideo);
    }

    /// <summary>Going on is an answer, too.</summary>
    public void EndWithCheckpoint(Action close) => GManager.instance._playerManager.DoSomethingAfterCheckpoint(() =>
    {
        if (this != null) close();
    });

    public void ShowOffered()
    {
        foreach (var part in Offered) part.Active = true;
    }

    public void ShowTaken()
    {
        foreach (var part in Offered.Except(Taken)) part.Active = false;
        foreach (var part in Taken) part.Active = true;
    }
}

/// <summary>A weapon or armour, with a word of congratulation once it is taken.</summary>
public class WeaponOfferView : OfferView
{
    public Text Name, Congratulation;

    public void Congratulate() => Congratulation.Object.ScaleTo(new(1.1f), .5f).With(Ease.BackOut).Repeat(how: Loops.BackAndForth);
}

/// <summary>For the rest of the level. One of the two groups is shown, and all its pictures show what is offered.</summary>
public sealed class LoanOfferView : WeaponOfferView
{
    public SceneObject Gun, Armour;
    public Image[] GunPictures = [], ArmourPictures = [];

    /// <summary>What it is good for.</summary>
    public Text Words;
}

/// <summary>For good: its picture fills up from win to win.</summary>
public sealed class NextWeaponView : WeaponOfferView
{
    public Image Shadow, Icon;
    public Text Percent;

    /// <summary>Names the kind of weapon: a pistol, a rifle, a sniper rifle.</summary>
    public Text? Title;
    public string[] Titles = ["", "", ""];

    /// <summary>How many wins are still to come.</summary>
    public Text? WinsLeft;
}

/// <summary>A pack of upgrades, listed row by row.</summary>
public sealed class UpgradesOfferView : OfferView
{
    public SceneObject Rows;
}
