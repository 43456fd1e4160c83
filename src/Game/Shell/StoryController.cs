namespace Brindle.Game;

/// <summary>What the operator says over the radio, line by line, in a box on the screen of the level.</summary>
public sealed class StoryController : Component
{
    /// <summary>Says the level's own lines when it begins.</summary>
    public bool ActivateOnStart = true;

    public Template<RadioView> StoryTextPrefab;

    /// <summary>What <see cref="ShowText"/> says, until there is something else to say.</summary>
    public List<StoryTextData> StoryTexts = [];

    RadioView? box;
    bool firstDelay;                                    // the box has been there long enough to be noticed
    Routine? showing;
    Tween? leaving;

    protected override void OnEnabled() => Listen(GManager.OnLevelStart, OnLevelStart);

    void OnLevelStart()
    {
        if (ActivateOnStart && GManager.instance.currentLevelMissionInfo is { } level) Say(level.StoryTexts);
    }

    public void SendNewMessageFromOperator(string message, float delayTime) => Say([new() { Text = message, DelayTime = delayTime }]);

    public bool Speaks => showing is { Done: false };

    /// <summary>What the level begins with is no longer true, or no longer matters.</summary>
    public void EndOpening()
    {
        if (!Speaks || box == null || StoryTexts != GManager.instance.currentLevelMissionInfo?.StoryTexts) return;
        showing!.Stop();
        Leave(box);
    }

    /// <summary>What he says takes the place of what he was saying.</summary>
    void Say(List<StoryTextData> texts)
    {
        StoryTexts = texts;
        ShowText();
    }

    /// <summary>Also says the last lines once more.</summary>
    public void ShowText()
    {
        if (StoryTexts.Count == 0) return;              // what he is saying goes on
        showing?.Stop();
        showing = Run(ShowTextLoop());
    }

    IEnumerator<Wait> ShowTextLoop()
    {
        var radio = GetBox();
        leaving?.Kill();
        radio.Box.LocalScale = radio.Portrait.LocalScale = Vector3.One;

        var text = radio.Words;
        foreach (var line in StoryTexts)
        {
            if (!firstDelay) yield return 1;
            firstDelay = true;
            var typing = true;
            text.OnShown.Clear();
            text.OnShown += () => typing = false;
            text.Show(line.Text);
            yield return Wait.Until(() => !typing || box == null);
            yield return line.DelayTime;
            if (box == null) yield break;               // the level was left
        }
        Leave(radio);
    }

    void Leave(RadioView radio) => leaving = Shrink(radio.Box).Then(() => leaving = Shrink(radio.Portrait).Then(() => radio.Object.Destroy()));

    RadioView GetBox()
    {
        if (box != null) return box;
        box = StoryTextPrefab.Make(parent: GManager.instance._uiManager._GameplaySpawnPoint);
        GManager.instance.AddToDestroyOnSceneLoad(box.Object);
        firstDelay = false;
        return box;
    }

    /// <summary>Beside a lens there is no room for his picture.</summary>
    public void Stand(SceneObject place, bool withPicture)
    {
        if (box == null || box.Object.Parent == place) return;
        box.Object.StandBelow(place);
        box.Portrait.Active = box.PicturesPlace.Active = withPicture;
    }

    static Tween<Vector3> Shrink(SceneObject part) => part.ScaleTo(Vector3.Zero, .2f).With(Ease.BackIn);
}

/// <summary>The operator's box and his picture, which shrink away one after the other.</summary>
public sealed class RadioView : Component
{
    public Typewriter Words;
    public SceneObject Box, Portrait, PicturesPlace;
}
