namespace Brindle.Toolkit;

/// <summary>A saved count, which is complete at its maximum.</summary>
public sealed class BWK_Counter : Component
{
    /// <summary>Saved state goes by it.</summary>
    public string CounterKey = "CounterValue";
    public int maxCounter = 10;
    public Text[] counterText = [], MaxCounterText = [];

    /// <summary>Shown until it is complete, as the numbers are, and from then on.</summary>
    public SceneObject[] TextGroup = [], CompletedImage = [];

    /// <summary>Can be pressed until it is complete.</summary>
    public Button[] Buttons = [];
    public EventList onCounterCompleted;

    public int currentCounter
    {
        get => Preferences.GetInt(CounterKey);
        private set
        {
            Preferences.SetInt(CounterKey, value);
            UpdateCounterText();
        }
    }

    protected override void OnStarted() => UpdateCounterText();

    public void IncreaseCounter()
    {
        if (currentCounter >= maxCounter) return;
        currentCounter++;
        if (currentCounter == maxCounter) onCounterCompleted.Raise();
    }

    public void ResetCounter() => currentCounter = 0;

    /// <summary>It is saved with every change; this also writes it down at once.</summary>
    public void SaveCounter() => Preferences.Flush();

    public void DeleteSaveFile()
    {
        Preferences.Delete(CounterKey);
        UpdateCounterText();
    }

    void UpdateCounterText()
    {
        var complete = currentCounter >= maxCounter;
        foreach (var text in counterText) text.Value = $"{currentCounter}";
        foreach (var text in MaxCounterText) text.Value = $"{maxCounter}";
        foreach (var item in counterText.Concat(MaxCounterText).Select(text => text.Object).Concat(TextGroup)) item.Active = !complete;
        foreach (var item in CompletedImage) item.Active = complete;
        foreach (var button in Buttons) button.Interactable = !complete;
    }
}
