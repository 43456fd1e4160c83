/*
 * Collects decals, glows, trails and particles for one camera and draws them together.
 * GatherSprites starts the shared list anew and fills it, working out the light at decals and
 * particles on the way; DrawSprites then draws that list with two shadings, so it needs the same
 * camera and has to come second. What must last between frames, a trail's path or a particle
 * cloud, is kept in the Drawn member of its owner.
 */
namespace Brindle.Desktop;

sealed partial class Renderer
{
    /// <summary>Where an object was, for its trail.</summary>
    sealed class Path
    {
        const int Most = 24;

        /// <summary>
        /// Newest first; only the first count entries are valid.
        /// </summary>
        readonly (Vector3 At, double When)[] points = new (Vector3, double)[Most];
        int count;

        public Path(Vector3? start)
        {
            if (start is { } from) (points[0], count) = ((from, Time.Now), 1);
        }

        public void Draw(Trail trail, Sprites sprites)
        {
            // A new point needs a move of more than .01, the root of 1e-4. Something at rest adds
            // none, so its trail ages and fades away.
            if (count == 0 || Vector3.DistanceSquared(points[0].At, trail.Position) > 1e-4f)
            {
                // Array.Copy copes with the overlap. Once the list is full, the oldest point drops
                // out.
                Array.Copy(points, 0, points, 1, Most - 1);
                points[0] = (trail.Position, Time.Now);
                count = Math.Min(count + 1, Most);
            }
            var (color, rest) = (trail.Color, trail.Length);
            for (var i = 1; i < count && rest > 0; i++)
            {
                var old = (float)(Time.Now - points[i - 1].When) / trail.Seconds;
                if (old >= 1) continue;
                var (from, to) = (points[i].At, points[i - 1].At);
                var length = Vector3.Distance(from, to);
                // Cuts the last dash to what is left of the length. With a length of 2 and dashes
                // of 1.5 and 1, the second is halved, rest falls below 0 and the loop ends.
                if (length > rest) from = Vector3.Lerp(to, from, rest / length);
                rest -= length;
                sprites.AddDash(from, to, trail.Width, new(color.R, color.G, color.B, color.A * (1 - old)));
            }
        }
    }

    /// <summary>How far before a surface its light stands, as a part of its reach: nearer it would burn a disc into it.</summary>
    const float Clear = .13f;

    readonly Sprites sprites = new();

    void GatherSprites(Camera camera)
    {
        sprites.Begin(camera);
        var daylight = around.Above.Light * .8f + around.Sun.Light * .25f;
        Vector3 Lit(Vector3 at) => Shade(daylight * land.Open(at) + lamps.Around(at));
        foreach (var decal in Shown<Decal>.All) Add(decal, Lit(decal.Position));
        foreach (var light in Shown<Light>.All)
            if (light.Halo > 0) sprites.Add(Sprites.Picture.Glow, light.Position, light.Halo, new(light.Color.R, light.Color.G, light.Color.B, .4f));
        foreach (var trail in Shown<Trail>.All) ((Path)(trail.Drawn ??= new Path(trail.Origin))).Draw(trail, sprites);
        foreach (var particles in Shown<Particles>.All)
        {
            var cloud = (ParticleCloud)(particles.Drawn ??= new ParticleCloud(particles));
            // Has to be set for each cloud before it is drawn, or the last one's value would carry
            // over.
            sprites.Held = particles.Object.Layer == hands ? camera : null;
            // Clouds that the camera does not see are called too, and only told not to show.
            cloud.Draw(particles, sprites, Lit(particles.Position), shown: camera.Sees.Has(particles.Object.Layer));
            if (cloud.Flash(particles) is var flash and > 0 && particles.Effect is { Flash: { Strength: > 0 } light } effect)
                lamps.Consider(new(null, particles.Position + particles.Object.Forward * (effect.FlashReach * Clear), light.Light * flash, effect.FlashReach));
        }
    }

    /// <summary>
    /// Squeezes light of any strength into a limited range: 0 stays 0, 2 gives exactly 1, and
    /// nothing exceeds the root of 1.5, about 1.22.
    /// </summary>
    static Vector3 Shade(Vector3 light) => Vector3.SquareRoot(light / (Vector3.One + light) * 1.5f);

    void Add(Decal decal, Vector3 daylight)
    {
        var (turn, color) = (decal.Rotation, decal.Color);
        // Half the size, as right and up go from the middle outwards. From some distance on it
        // grows with the distance, but it is never less than its own size.
        var size = decal.Size / 2 * decal.Grown * MathF.Max(1, Vector3.Distance(decal.Position, sprites.Eye) * sprites.Pixel / Sprites.Plain / decal.Afar);
        var (right, up) = (Vector3.Transform(Vector3.UnitX, turn) * size, Vector3.Transform(Vector3.UnitY, turn) * size);
        // Lifts the decal a little off its surface, so that the two do not flicker through each
        // other.
        var clear = Vector3.Transform(Vector3.UnitZ, turn) * .006f;
        // The members of decal.Picture have to be in the same order as the pictures from Hole on.
        // The turn comes from the position, so it stays the same while the decal stays in place.
        sprites.Add(Sprites.Picture.Hole + (int)decal.Picture, decal.Position + clear, right, up, new(new Vector3(color.R, color.G, color.B) * daylight, color.A * decal.Strength), turn: decal.Position.X * 1.7f + decal.Position.Z);
    }

    void DrawSprites(in View view, Camera camera, Target target)
    {
        if (sprites.Count == 0) return;
        // A point one sun direction away from the camera, seen from the camera, is that direction
        // in its own space.
        var sun = camera.Object.FromWorld(camera.Position + around.SunWay);
        foreach (var shading in (ReadOnlySpan<Shading>)[level.Sprite, level.Cloud])
        {
            air(shading);
            shading.Set("view", view.Matrix);
            shading.Set("front", .95f);
            shading.Set("side", new Vector2(sun.X, sun.Y * .6f + .5f));
            // Divides by the same .95 that is set as front above.
            shading.Set("lens", new Vector2(1 / Near(camera), (1 / Near(camera) - 1 / camera.Far) / .95f));
            Heaps.Pattern.Set(shading);
            target.BeginOver(shading);
        }
        sprites.Draw(level.Sprite, level.Cloud);
        // Ends what BeginOver began, so that later drawing goes to the target in the ordinary way.
        target.Begin();
    }
}
