namespace Brindle.Game;

/// <summary>Throws parts into the air when it is switched on for the first time. They keep nothing of its speed, so whoever rides behind passes them.</summary>
public sealed class Debris : Component
{
    public List<Template> Parts = [];

    const float Aside = 5, Seconds = 6, Above = 1.2f, Spin = 500;
    static readonly Vector2 up = new(5, 10);            // metres a second

    protected override void OnStarted()
    {
        foreach (var part in Parts)
        {
            var item = part.Make(Position + Vector3.UnitY * Above, Angles.Turn(Chance.Between(0, 360)));
            var body = item.Get<Body>() ?? item.Add<Body>();
            body.Velocity = new(Chance.Between(-Aside, Aside), Chance.Between(up.X, up.Y), Chance.Between(-Aside, Aside));
            body.AngularVelocity = new(Chance.Between(-Spin, Spin), Chance.Between(-Spin, Spin), 0);
            item.Destroy(Seconds);
        }
    }
}
