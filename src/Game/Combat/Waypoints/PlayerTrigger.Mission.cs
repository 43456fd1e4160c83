/*
 * Shows a taken document and ends the level for waypoints that are missions; PlayerEnter starts
 * both. ShowDocument puts an icon on the gameplay screen that is only hidden once it has faded,
 * and stays in DocumentList until the level is completed or failed. FinishMission starts the
 * closing animation and leaves the rest to a routine.
 */
namespace Brindle.Game;

// Documents that are taken along, and missions that end the level.
public sealed partial class PlayerTrigger
{
    static readonly Vector2 documentPlace = new(450, 250), documentSize = new(96, 96);

    readonly List<SceneObject> DocumentList = [];

    void ShowDocument()
    {
        var icon = new SceneObject("Document", Hub._uiManager.GameplayScreen);
        icon.Add<Place>(place => (place.At, place.Size) = (documentPlace, documentSize));
        var image = icon.Add<Image>(image => image.Sprite = Hub._uiManager.DocumentSprite);
        DocumentList.Add(icon);
        DocumentSound?.Play(Object);
        Hub.SendMessageTitle("Documents taken", true, 2);
        // Fading and shrinking share the same delay and length, so the icon is switched off about
        // 1.5 seconds after it appears.
        image.FadeTo(0, .5f).After(1).Then(() => icon.Active = false);
        icon.ScaleTo(Vector3.Zero, .5f).After(1);
    }

    public void CleanDocumentsWhenLevelCompleteOrFail()
    {
        foreach (var icon in DocumentList) icon.Destroy();
        DocumentList.Clear();
    }

    void CleanDocuments(string reason) => CleanDocumentsWhenLevelCompleteOrFail();

    void FinishMission()
    {
        if (MissionDoneCameraPoint != null)
        {
            _PlayerManager._cameraBrain.Blend = 0;
            MissionDoneCameraPoint.Active = true;
        }
        _PlayerManager._animator?.Trigger(FinishAnimationName);
        Run(FinishingMission());
        MissionDoneEvent.Raise();
    }

    IEnumerator<Wait> FinishingMission()
    {
        // With the defaults, Late1 comes after 1 second, Late2 and the level's completion after 3.
        yield return MissionTime;
        MissionDoneLate1Event.Raise();
        yield return MissionDoneWaitTime;
        MissionDoneLate2Event.Raise();
        Hub.LevelCompleted();
    }
}
