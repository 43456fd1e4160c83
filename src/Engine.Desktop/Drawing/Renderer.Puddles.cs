/*
 * Draws puddles and what they reflect. DrawMirrors picks one height, surface, from the first wet
 * puddle near enough, and draws the landscape upside down around it into a target of half the
 * size. DrawPuddles then draws each visible puddle, and uses that image for those at this height.
 * It relies on the surface that DrawMirrors left behind, so DrawMirrors has to come first for the
 * same view.
 */
using Raylib_cs;
namespace Brindle.Desktop;

sealed partial class Renderer
{
    const int MirroredLamps = 4;                                // as in puddle.frag
    const float Mirrors = 25;                                   // metres: farther puddles only show the sky

    /// <summary>
    /// Kept from frame to frame, and left as it was when no puddle needs it.
    /// </summary>
    Target? mirrors;                                            // the place upside down, as far as puddles show it
    float surface;

    void DrawMirrors(in View view, Target target)
    {
        // Not a number means no mirror: every comparison with it is false, so IsMirror then
        // refuses all puddles.
        surface = float.NaN;
        // Starts inside out, so that the first corner seen sets both ends.
        var (low, high) = (Vector2.One, -Vector2.One);
        foreach (var puddle in Shown<Puddle>.All)
        {
            if (puddle.Dry || !Sees(view, puddle) || Vector3.Distance(view.Eye, puddle.Position) > Mirrors) continue;
            if (float.IsNaN(surface)) surface = puddle.Position.Y;
            if (!IsMirror(view, puddle)) continue;
            for (var corner = 0; corner < 4; corner++)
            {
                // The two bits of corner pick the signs: 0 is (-1, -1), 1 is (1, -1), 2 is (-1, 1)
                // and 3 is (1, 1), each times the reach.
                var at = Vector4.Transform(new Vector4(puddle.Position + new Vector3((corner & 1) * 2 - 1, 0, (corner & 2) - 1) * puddle.Reach, 1), view.Matrix);
                // Behind the eye or very close to it the division would flip or blow up the point.
                // It counts as the lower left or right corner of the screen instead.
                var seen = at.W > .1f ? new Vector2(at.X, at.Y) / at.W : new(at.X < 0 ? -1 : 1, -1);
                (low, high) = (Vector2.Min(low, seen), Vector2.Max(high, seen));
            }
        }
        if (float.IsNaN(surface)) return;

        mirrors = Target.Grown(mirrors, target.Width / 2, target.Height / 2);
        mirrors.Begin();
        Rlgl.ClearColor(0, 0, 0, 0);
        Rlgl.ClearScreenBuffers();
        Prepare(level.Mirror!, view);
        level.Mirror!.Set("level", surface);
        // A reflection reverses the winding of triangles, so the other side has to be culled until
        // the pass is over.
        Rlgl.SetCullFace(Front);
        // Mirrors at the surface first: with it at .2, a point at 1.2 goes to -.8. This narrowed
        // matrix only goes to land.Draw, while the shading was prepared with the ordinary view.
        var upsideDown = Matrix4x4.CreateReflection(new(Vector3.UnitY, -surface)) * view.Matrix * Part(Vector2.Max(low, -Vector2.One), Vector2.Min(high, Vector2.One));
        land.Draw(new(upsideDown, view.Eye, view.Layers, view.Detailed / 4) { Farthest = view.Farthest }, Landscape.Part.World);
        Rlgl.SetCullFace(Back);
    }

    /// <summary>Makes a part of the picture the whole, so that nothing beside it is drawn.</summary>
    static Matrix4x4 Part(Vector2 low, Vector2 high)
    {
        // For low (-1, -1) and high (0, 0) the scale is 2 and the shift 1, which takes -1 to -1
        // and 0 to 1. The lower limit of .01 avoids a division by zero.
        var (scale, middle) = (new Vector2(2) / Vector2.Max(high - low, new(.01f)), (low + high) / 2);
        return Matrix4x4.CreateScale(scale.X, scale.Y, 1) with { M41 = -middle.X * scale.X, M42 = -middle.Y * scale.Y };
    }

    void DrawPuddles(in View view, Target target)
    {
        var prepared = false;
        foreach (var puddle in Shown<Puddle>.All)
        {
            if (!Sees(view, puddle)) continue;
            if (!prepared)
            {
                Prepare(level.Puddle, view);
                if (level.Mirrors) mirrors?.Show(level.Puddle);
                level.Puddle.Set("picture", new Vector2(target.Width, target.Height));
                // Puddles are tested against depth but leave none behind; it is switched on again
                // after the loop.
                Rlgl.DisableDepthMask();
                prepared = true;
            }
            level.Puddle.Set("middle", puddle.Position);
            level.Puddle.Set("size", new Vector2(puddle.Reach));
            // Fades the reflection out over the last 5 metres: 1 up to 20, .5 at 22.5 and 0 from
            // 25 on, so that it does not vanish at once.
            level.Puddle.Set("near", level.Mirrors && IsMirror(view, puddle) ? Math.Clamp((Mirrors - Vector3.Distance(view.Eye, puddle.Position)) / 5, 0, 1) : 0);
            level.Puddle.Set("dry", puddle.Dry ? 1f : 0);
            if (!puddle.Dry) MirrorLamps(puddle.Position);
            Cover();
        }
        if (prepared) Rlgl.EnableDepthMask();
    }

    /// <summary>
    /// The corners of the square lie 1.41 times its reach from the middle, so 1.5 encloses them.
    /// </summary>
    static bool Sees(in View view, Puddle puddle) => view.Layers.Has(puddle.Object.Layer) && view.Sees(puddle.Position, puddle.Reach * 1.5f);

    /// <summary>One picture serves all that lie equally high.</summary>
    bool IsMirror(in View view, Puddle puddle) => MathF.Abs(puddle.Position.Y - surface) < .05f && Vector3.Distance(view.Eye, puddle.Position) < Mirrors;

    /// <summary>The nearest lamps that one sees shine.</summary>
    void MirrorLamps(Vector3 at)
    {
        // The lists stay sorted by squared distance, nearest first.
        Span<Vector3> places = stackalloc Vector3[MirroredLamps], colors = stackalloc Vector3[MirroredLamps];
        Span<float> far = stackalloc float[MirroredLamps];
        var count = 0;
        foreach (var light in Shown<Light>.All)
        {
            if (light.Halo <= 0) continue;
            var distance = Vector3.DistanceSquared(light.Position, at);
            if (count == MirroredLamps && far[^1] <= distance) continue;
            var place = count < MirroredLamps ? count++ : MirroredLamps - 1;
            // Moves farther lamps back to make room. With 1, 4, 9 and 16 in the list, a 5 drops
            // the 16 and gives 1, 4, 5 and 9.
            for (; place > 0 && far[place - 1] > distance; place--) (far[place], places[place], colors[place]) = (far[place - 1], places[place - 1], colors[place - 1]);
            (far[place], places[place], colors[place]) = (distance, light.Position, new Radiance(light.Color).Light);
        }
        level.Puddle.Set("mirrored", count);
        if (count == 0) return;
        level.Puddle.Set("mirroredAt", places[..count]);
        level.Puddle.Set("mirroredLight", colors[..count]);
    }
}
