using Raylib_cs;
namespace Brindle.Desktop;

sealed partial class Renderer
{
    const int MirroredLamps = 4;                                // as in puddle.frag

    void DrawPuddles(in View view)
    {
        var prepared = false;
        foreach (var puddle in Shown<Puddle>.All)
        {
            if (!view.Layers.Has(puddle.Object.Layer) || !view.Sees(puddle.Position, puddle.Reach)) continue;
            if (!prepared)
            {
                Prepare(level.Puddle, view);
                Rlgl.DisableDepthMask();
                prepared = true;
            }
            level.Puddle.Set("middle", puddle.Position);
            level.Puddle.Set("size", new Vector2(puddle.Reach));
            MirrorLamps(puddle.Position);
            Cover();
        }
        if (prepared) Rlgl.EnableDepthMask();
    }

    /// <summary>The nearest lamps that one sees shine.</summary>
    void MirrorLamps(Vector3 at)
    {
        Span<Vector3> places = stackalloc Vector3[MirroredLamps], colors = stackalloc Vector3[MirroredLamps];
        Span<float> far = stackalloc float[MirroredLamps];
        var count = 0;
        foreach (var light in Shown<Light>.All)
        {
            if (light.Halo <= 0) continue;
            var distance = Vector3.DistanceSquared(light.Position, at);
            var place = count < MirroredLamps ? count++ : MirroredLamps - 1;
            if (place == MirroredLamps - 1 && far[place] > 0 && far[place] <= distance) continue;
            for (; place > 0 && far[place - 1] > distance; place--) (far[place], places[place], colors[place]) = (far[place - 1], places[place - 1], colors[place - 1]);
            (far[place], places[place], colors[place]) = (distance, light.Position, new Radiance(light.Color).Light);
        }
        level.Puddle.Set("mirrored", count);
        if (count == 0) return;
        level.Puddle.Set("mirroredAt", places[..count]);
        level.Puddle.Set("mirroredLight", colors[..count]);
    }
}
