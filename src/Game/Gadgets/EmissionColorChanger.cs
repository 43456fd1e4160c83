namespace Brindle.Game;

/// <summary>Lets a model glow from one colour to another and back, now more, now less.</summary>
public sealed class EmissionColorChanger : Component
{
    public Color color1 = new(1, 0, 0), color2 = new(0, 0, 1);
    public float minIntensity, maxIntensity = 1;

    /// <summary>Seconds from one end to the other.</summary>
    public float colorChangeDuration = 2, intensityChangeDuration = 1;

    /// <summary>0 is the model on its object; the others follow as they stand below it.</summary>
    public int MaterialIndex;

    Model model;
    float colorTime, intensityTime;

    protected override void OnStarted() => model = Object.GetAllBelow<Model>(inactive: true)[MaterialIndex];

    protected override void OnFrame()
    {
        colorTime += Time.Delta / colorChangeDuration;
        intensityTime += Time.Delta / intensityChangeDuration;
        var intensity = minIntensity + (maxIntensity - minIntensity) * BackAndForth(intensityTime);
        var share = BackAndForth(colorTime);
        float Mix(float from, float to) => (from + (to - from) * share) * intensity;
        model.Glow = new(Mix(color1.R, color2.R), Mix(color1.G, color2.G), Mix(color1.B, color2.B), Mix(color1.A, color2.A));
    }

    static float BackAndForth(float time) => 1 - MathF.Abs(time % 2 - 1);
}
