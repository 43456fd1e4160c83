using Raylib_cs;
namespace Brindle.Desktop;

/// <summary>Draws models for the canvas, in a light of its own.</summary>
sealed class PictureMaker(Action cover)
{
    const float Field = 14;                                     // a long lens, as for products
    const int Samples = 4;                                      // along each side of a pixel

    static readonly Surroundings light = new()
    {
        SunTurn = 215,
        SunHeight = 48,
        Sun = new(Color.Parse("#fff0da"), 2.1f),
        Above = new(Color.Parse("#c4d6ea"), 1.1f),
        Below = new(Color.Parse("#8a8078"), .55f),
        SkyTop = new(Color.Parse("#b8cbe0"), 1.6f),
        SkyLow = new(Color.Parse("#e6ecf2"), 1.1f),
        SkyGlow = new(Color.White, .5f),
        Fog = 0,
        Exposure = .95f,
    };

    Shading solid = null!, still = null!, shrink = null!;
    readonly MovingModels movers = new(_ => default, _ => 1);
    Target? large;

    public void Load()
    {
        solid = new("solid.vert", "solid.frag", "SHADOWS 0", "MOVING 1");
        still = new("solid.vert", "solid.frag", "SHADOWS 0");
        shrink = new("screen.vert", "shrink.frag");
    }

    /// <summary>One picture that the canvas asked for, if there is one: each takes a moment.</summary>
    public void DrawNext()
    {
        foreach (var (wanted, picture) in Pictures.Sprites)
            if (picture == null)
            {
                Pictures.Sprites[wanted] = Draw(wanted.Sprite, wanted.Width, wanted.Height);
                return;
            }
    }

    Target Draw(Sprite sprite, int width, int height)
    {
        var (mesh, bones) = Subject(sprite);
        movers.Show(mesh, bones);
        var portrait = sprite.Portrait.Length > 0;
        var turn = Matrix4x4.CreateFromQuaternion(Quaternion.Inverse(Angles.Turn(new Vector3(-sprite.Above, portrait ? sprite.Turn + 180 : sprite.Turn, 0))));
        var (low, high) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        foreach (var corner in mesh.Corners)
        {
            var at = Vector3.Transform(corner.At, bones[corner.Bone]);
            if (portrait && at.Y < 1.32f) continue;
            at = Vector3.Transform(at, turn);
            (low, high) = (Vector3.Min(low, at), Vector3.Max(high, at));
        }
        var (size, wide) = (high - low, width / (float)height);
        var away = MathF.Max(size.Y, size.X / wide) * .54f / MathF.Tan(Field * MathF.PI / 360) + size.Z / 2;
        var middle = (low + high) / 2 + new Vector3(0, 0, away);
        var eye = Vector3.Transform(middle, Matrix4x4.Transpose(turn));
        var view = new View(turn * Matrix4x4.CreateTranslation(-middle) * View.Lens(Field, wide, away * .2f, away * 3), eye, Layers.All, float.PositiveInfinity);

        var made = new Target(width, height);
        Shoot(made, Samples, () =>
        {
            Prepare(solid, view);
            movers.Draw(solid, view, MovingModels.Part.World, -1);
        });
        movers.Clear();
        return made;
    }

    static (Mesh, Matrix4x4[]) Subject(Sprite sprite)
    {
        if (sprite.Model is { } model) return (model.Mesh, [Matrix4x4.Identity]);
        if (sprite.Weapon is { } weapon) return (weapon.Meshes[0], [Matrix4x4.Identity, Matrix4x4.Identity, Matrix4x4.Identity]);
        return (sprite.PortraitMesh, [.. Skeleton.Upright.Select(Matrix4x4.CreateTranslation)]);
    }

    /// <summary>What a camera sees, for the image of the canvas that it draws into.</summary>
    public void Draw(Camera camera, Target picture, MovingModels world, Landscape land, int samples)
    {
        Matrix4x4.Invert(camera.Object.World, out var toEye);
        var wide = picture.Width / (float)picture.Height;
        var share = MathF.Min(wide / camera.Proportion, 1);
        var lens = View.Lens(camera.FieldOfView, wide, camera.Near, camera.Far) * Matrix4x4.CreateScale(share, share, 1);
        var view = new View(toEye * lens, camera.Position, camera.Sees, float.PositiveInfinity);
        Shoot(picture, samples, () =>
        {
            Prepare(solid, view);
            world.Draw(solid, view, MovingModels.Part.World, -1);
            Prepare(still, view);
            land.Draw(view, Landscape.Part.World);
        });
    }

    /// <summary>Draws larger than wanted, and lets every pixel be the middle of several.</summary>
    void Shoot(Target picture, int samples, Action draw)
    {
        var (width, height) = (picture.Width * samples, picture.Height * samples);
        large = Target.Grown(large, width, height);
        large.Begin();
        Rlgl.ClearColor(0, 0, 0, 0);
        Rlgl.EnableScissorTest();
        Rlgl.Scissor(0, 0, width, height);
        Rlgl.ClearScreenBuffers();
        Rlgl.DisableScissorTest();
        draw();
        picture.Begin();
        Rlgl.DisableDepthTest();
        Renderer.Air(shrink, light);
        shrink.Set("samples", samples);
        shrink.Set("high", height);
        shrink.Texture("scene", large.Texture, 0);
        shrink.Use();
        cover();
        Rlgl.EnableDepthTest();
    }

    static void Prepare(Shading shading, in View view)
    {
        Renderer.Air(shading, light);
        Renderer.Light(shading, light, view);
        shading.Set("front", 1f);
        shading.Set("lamps", 0);
        shading.Set("settled", 1f);
    }
}
