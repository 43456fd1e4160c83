namespace Brindle.Toolkit;

/// <summary>Asks whether a number lies in a range, both ends included. It answers while its object is active.</summary>
public sealed class BWK_IfCheck : Component
{
    public Vector2 MinMaxValue = new(-10, 10);
    public BWKIntVariables? IntValue;
    public BWKFloatVariables? FloatValue;
    public EventList Success, NotSuccess;

    /// <summary>The name by which it is remembered that <see cref="Settle"/> was called. From then on it asks no more.</summary>
    public string SettledAs = "";

    bool Settled => SettledAs != "" && Preferences.GetInt(SettledAs) > 0;

    public void Settle() => Preferences.SetInt(SettledAs, 1);

    public void CheckIfTrueOrNot(float value)
    {
        if (!Object.ActiveInScene || Settled) return;
        if (value >= MinMaxValue.X && value <= MinMaxValue.Y) Success.Raise();
        else NotSuccess.Raise();
    }

    /// <summary>Asks for each of the shared numbers that are set.</summary>
    public void CheckValueIfTrueOrNot()
    {
        if (IntValue != null) CheckIfTrueOrNot(IntValue.Value);
        if (FloatValue != null) CheckIfTrueOrNot(FloatValue.Value);
    }
}
