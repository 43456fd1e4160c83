namespace Brindle;

/// <summary>The hour and weather of a place: sun, sky, fog and grading. A scene names one in its <see cref="SceneLook"/>.</summary>
public sealed class Surroundings : Asset
{
    /// <summary>Where the sun stands, in degrees: to the left of straight ahead (-z), and above the horizon.</summary>
    public float SunTurn = 30, SunHeight = 45;
    public Radiance Sun = new(Color.White, 2);

    /// <summary>Overhead, at the horizon, and around the sun. Distant things fade into it.</summary>
    public Radiance SkyTop = new(Color.Parse("#2e7cc0")), SkyLow = new(Color.Parse("#b9ddeb")), SkyGlow = new(Color.Parse("#fff2d8"), .3f);

    /// <summary>How much of the sky they cover.</summary>
    public float Clouds = .4f;
    public Radiance CloudLit = new(Color.White, 2), CloudDark = new(Color.Parse("#9db6ce"));

    /// <summary>The light of the sky and of the ground in the shade.</summary>
    public Radiance Above = new(Color.Parse("#9fc4e8"), .85f), Below = new(Color.Parse("#c79a74"), .55f);

    /// <summary>How thick the air is, and from how many metres on.</summary>
    public float Fog = .005f, Clear = 20;

    public float Exposure = 1.15f, Bloom = .3f, Vignette = .4f;

    /// <summary>What lights and shadows are tinted with in the end.</summary>
    public Vector3 Warm = new(1.03f, 1, .95f), Cool = new(.94f, 1, 1.06f);

    /// <summary>Towards the sun.</summary>
    public Vector3 SunWay => Vector3.Transform(-Vector3.UnitZ, Angles.Turn(new Vector3(SunHeight, SunTurn, 0)));
}
