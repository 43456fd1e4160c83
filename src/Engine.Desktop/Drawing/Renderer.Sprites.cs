using Raylib_cs;
namespace Brindle.Desktop;

sealed partial class Renderer
{
    /// <summary>Where an object was, for its trail.</summary>
    sealed class Path
    {
        const int Most = 24;

        readonly (Vector3 At, double When)[] points = new (Vector3, double)[Most];
        int count;

        public Path(Vector3? start)
        {
            if (start is { } from) (points[0], count) = ((from, Time.Now), 1);
        }

        public void Draw(Trail trail, Sprites sprites)
        {
            if (count == 0 || Vector3.DistanceSquared(points[0].At, trail.Position) > 1e-4f)
            {
                Array.Copy(points, 0, points, 1, Most - 1);
                points[0] = (trail.Position, Time.Now);
                count = Math.Min(count + 1, Most);
            }
            var color = trail.Color;
            for (var i = 1; i < count; i++)
            {
                var old = (float)(Time.Now - points[i].When) / trail.Seconds;
                if (old < 1) sprites.Add(Sprites.Picture.Streak, points[i].At, points[i - 1].At, trail.Width, new(color.R, color.G, color.B, color.A * (1 - old)));
            }
        }
    }

    readonly Sprites sprites = new();

    void GatherSprites(Vector3 eye)
    {
        sprites.Begin(eye);
        var daylight = around.Above.Light * .8f + around.Sun.Light * .25f;
        daylight = Vector3.SquareRoot(daylight / (Vector3.One + daylight) * 1.5f);
        foreach (var decal in Shown<Decal>.All) Add(decal, daylight);
        foreach (var light in Shown<Light>.All)
            if (light.Halo > 0) sprites.Add(Sprites.Picture.Glow, light.Position, light.Halo, new(light.Color.R, light.Color.G, light.Color.B, .4f));
        foreach (var trail in Shown<Trail>.All) ((Path)(trail.Drawn ??= new Path(trail.Origin))).Draw(trail, sprites);
        foreach (var particles in Shown<Particles>.All)
        {
            var flurry = (Flurry)(particles.Drawn ??= new Flurry(particles));
            flurry.Draw(particles, sprites, daylight);
            if (flurry.Flash(particles) is var flash and > 0 && particles.Effect is { Flash: { Strength: > 0 } light } effect)
                lamps.Consider(new(null, particles.Position, light.Light * flash, effect.FlashReach));
        }
    }

    void Add(Decal decal, Vector3 daylight)
    {
        var (turn, color) = (decal.Rotation, decal.Color);
        var (right, up) = (Vector3.Transform(Vector3.UnitX, turn) * decal.Size / 2, Vector3.Transform(Vector3.UnitY, turn) * decal.Size / 2);
        var clear = Vector3.Transform(Vector3.UnitZ, turn) * .006f;
        sprites.Add(Sprites.Picture.Hole + (int)decal.Picture, decal.Position + clear, right, up, new(new Vector3(color.R, color.G, color.B) * daylight, color.A));
    }

    void DrawSprites(in View view)
    {
        level.Sprite.Set("view", view.Matrix);
        level.Sprite.Set("front", .95f);
        Rlgl.DisableDepthMask();
        sprites.Draw();
        Rlgl.EnableDepthMask();
    }
}
