namespace Brindle.Game;

// Documents that are taken along, and missions that end the level.
public sealed partial class PlayerTrigger
{
    static readonly Vector3 documentPlace = new(450, 250, 0);

    readonly List<SceneObject> documents = [];

    void ShowDocument()
    {
        var icon = new SceneObject("Document", Hub._uiManager.GameplayScreen);
        icon.Add<Place>(place => place.Size = new(96, 96));
        var image = icon.Add<Image>(image => image.Sprite = Hub._uiManager.DocumentSprite);
        icon.LocalPosition = documentPlace;
        documents.Add(icon);
        DocumentSound?.Play(Object);
        Hub.SendMessageTitle("Documents taken", true, 2);
        image.FadeTo(0, .5f).After(1).Then(() => icon.Active = false);
        icon.ScaleTo(Vector3.Zero, .5f).After(1);
    }

    public void CleanDocumentsWhenLevelCompleteOrFail()
    {
        foreach (var icon in documents) icon.Destroy();
        documents.Clear();
    }

    void CleanDocuments(string reason) => CleanDocumentsWhenLevelCompleteOrFail();

    void FinishMission()
    {
        MissionDoneCameraPoint?.Active = true;
        _PlayerManager._animator?.Trigger(FinishAnimationName);
        Run(FinishingMission());
        MissionDoneEvent.Raise();
    }

    IEnumerator<Wait> FinishingMission()
    {
        yield return Wait.RealSeconds(MissionTime);
        MissionDoneLate1Event.Raise();
        yield return Wait.RealSeconds(MissionDoneWaitTime);
        MissionDoneLate2Event.Raise();
        Hub.LevelCompleted();
    }
}
