namespace Brindle.Game;

// The bar, its needle and the field below that.
public sealed partial class Multiplicator
{
    /// <summary>What stands on the fields, from one end to the other.</summary>
    public Text[] Labels;
    public Place? _LinearAnimArrow;

    /// <summary>In place of a straight bar, a round one with a hand that turns so far to either side.</summary>
    public bool CircularBar;
    public SceneObject? _CircularAnimArrow;
    public float CircularReach = 20;

    /// <summary>Seconds from one end to the other.</summary>
    public float Sweep = 1.1f;

    /// <summary>How large the label below the needle is, and its colour; the others keep what they are drawn with.</summary>
    public float TextScaleValue = 1.35f, TextScaleDefault = 1;
    public Color ScaleColor = Color.White;

    Color[]? rest;                                      // as they are drawn

    /// <summary>The label below the needle.</summary>
    public Text? LastText { get; private set; }

    /// <summary>The numbers may have come from outside.</summary>
    public void OnInitialize() => SetTextNumberForRemote();

    public void SetTextNumberForRemote()
    {
        foreach (var (i, label) in Labels.Index()) label.Value = $"x{Number(i)}";
        Get<CanvasGroup>()?.Alpha = Labels.DistinctBy(label => label.Value).Count() > 1 ? 1 : 0;          // or there is nothing to aim at
    }

    int Number(int field)
    {
        var fromOutside = Math.Min(field, Labels.Length - 1 - field);
        return fromOutside < Multiplier_Numbers.Length ? Multiplier_Numbers[fromOutside] : Usual[Math.Min(fromOutside, Usual.Length - 1)];
    }

    void Point(float share)
    {
        _LinearAnimArrow?.At = new((share - .5f) * Get<Place>()!.Size.X, 0);
        _CircularAnimArrow?.LocalRotation = Angles.Turn(new Vector3(0, 0, CircularReach * (1 - 2 * share)));
        var field = Math.Clamp((int)(share * Labels.Length), 0, Labels.Length - 1);
        if (StopNow || Labels[field] == LastText) return;
        Multiply = Number(field);
        SetTextSize(field);
        ShowCalculatedScore();
    }

    /// <summary>Lifts out one field; -1 is none.</summary>
    public void SetTextSize(int segment)
    {
        if (StopNow || segment >= Labels.Length) return;
        LastText = segment < 0 ? null : Labels[segment];
        rest ??= [.. Labels.Select(label => label.Color)];
        foreach (var (i, label) in Labels.Index())
        {
            label.Object.LocalScale = new(i == segment ? TextScaleValue : TextScaleDefault);
            label.Color = i == segment ? ScaleColor : rest[i];
        }
    }
}
