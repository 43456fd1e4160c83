/*
 * Draws models into off-screen targets, first larger than wanted and then reduced by Shoot, which
 * both kinds of picture share. DrawNext picks a key without a picture from Pictures.Sprites, lets
 * Begin fit the model into the view, draws one part per call and stores the finished target under
 * that key. Draw does a camera's whole image in one call. Both use the shadings and the static
 * light, so Load has to run before either.
 */
using Raylib_cs;
namespace Brindle.Desktop;

/// <summary>Draws models for the canvas, in a light of its own.</summary>
sealed class PictureMaker(Action cover)
{
    const float Field = 14;                                     // a long lens, as for products
    const float SunBehind = 215;                                // whoever looks
    const int Samples = 4;                                      // along each side of a pixel
    const int Side = 1024;                                      // of what is drawn at once, in samples

    static readonly Surroundings light = new()
    {
        SunTurn = SunBehind,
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

    /// <summary>
    /// Null until Load has run. Only solid is built with MOVING, so it goes with the moving models
    /// and still with the landscape.
    /// </summary>
    Shading solid = null!, still = null!, shrink = null!;
    /// <summary>
    /// Keeps the model from Begin until the last part is done, since later frames draw it again
    /// without showing it anew.
    /// </summary>
    readonly MovingModels movers = new(_ => default, _ => 1);
    Target part = null!;
    Target? large;
    /// <summary>
    /// One picture at a time. Its target belongs to the work until DrawNext hands it to
    /// Pictures.Sprites.
    /// </summary>
    Work? work;

    /// <summary>A picture in the making, the way from its model into it, and how many parts are there.</summary>
    sealed record Work((Sprite Sprite, Outfit? Face, int, int) Wanted, Target Picture, Matrix4x4 Way, Vector3 Eye) { public int Done; }

    public void Load()
    {
        solid = new("solid.vert", "solid.frag", "SHADOWS 0", "MOVING 1");
        still = new("solid.vert", "solid.frag", "SHADOWS 0");
        shrink = new("screen.vert", "shrink.frag");
        part = new(Side, Side);
    }

    /// <summary>Goes on with pictures that the canvas asked for, one part a frame: a whole one would hold up the game.</summary>
    public void DrawNext()
    {
        if (work != null && !Pictures.Sprites.ContainsKey(work.Wanted))         // nobody waits for it any more
        {
            // Pictures.Forget only disposes of targets that are in the dictionary, and an
            // unfinished one has not got there.
            work.Picture.Dispose();
            work = null;
        }
        if (work == null)
            foreach (var (wanted, picture) in Pictures.Sprites)
                if (picture == null)
                {
                    work = Begin(wanted);
                    break;
                }
        if (work == null || !DrawPart(work)) return;
        // From here on Pictures owns the target. The key is sure to exist, as it was checked or
        // found in this same call.
        Pictures.Sprites[work.Wanted] = work.Picture;
        work = null;
        movers.Clear();
    }

    Work Begin((Sprite Sprite, Outfit? Face, int Width, int Height) wanted)
    {
        var (sprite, face, width, height) = wanted;
        movers.Clear();
        var (mesh, bones) = Subject(sprite, face);
        movers.Show(mesh, bones);
        var portrait = face != null;
        // The model is turned instead of the viewer, who then looks along Z, so that plain minima
        // and maxima of the corners give the width and height to be framed.
        var turn = Matrix4x4.CreateFromQuaternion(Quaternion.Inverse(Angles.Turn(new Vector3(-sprite.Above, portrait ? sprite.Turn + 180 : sprite.Turn, 0))));
        var (low, high) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        foreach (var corner in mesh.Corners)
        {
            var at = Vector3.Transform(corner.At, bones[corner.Bone]);
            // In a portrait only what lies above this height, before the turn, decides the frame.
            // The rest is still drawn, as far as it falls into the picture.
            if (portrait && at.Y < 1.32f) continue;
            at = Vector3.Transform(at, turn);
            (low, high) = (Vector3.Min(low, at), Vector3.Max(high, at));
        }
        var (size, wide) = (high - low, width / (float)height);
        // Half of Field is 7 degrees, with a tangent of about .123. A model 1 high, and not too
        // wide, is seen from .54 / .123 = 4.4 away; .5 would fill the picture to its edges. Half
        // the depth is added because the front has to fit, not just the middle.
        var away = MathF.Max(size.Y, size.X / wide) * .54f / MathF.Tan(Field * MathF.PI / 360) + size.Z / 2;
        var middle = (low + high) / 2 + new Vector3(0, 0, away);
        // The transpose of a rotation is its inverse, so this takes the eye back to where the
        // model has not been turned.
        var eye = Vector3.Transform(middle, Matrix4x4.Transpose(turn));
        return new(wanted, new(width, height), turn * Matrix4x4.CreateTranslation(-middle) * View.Lens(Field, wide, away * .2f, away * 3), eye);
    }

    /// <summary>Tells whether it was the last.</summary>
    bool DrawPart(Work work)
    {
        const int Step = Side / Samples;
        var picture = work.Picture;
        // Rounded up, so that smaller parts cover what is left at the edges. A picture of 600 by
        // 300 has 3 parts across and 2 down; with Done at 4, x and y are both 256 and the part is
        // 256 by 44.
        var across = (picture.Width + Step - 1) / Step;
        var (x, y) = (work.Done % across * Step, work.Done / across * Step);
        var (width, height) = (Math.Min(Step, picture.Width - x), Math.Min(Step, picture.Height - y));
        var (wide, high) = (picture.Width / (float)width, picture.Height / (float)height);
        // Pictures are upside down: their first rows are the model's upper ones.
        var middle = new Vector2((2f * x + width) / picture.Width - 1, 1 - (2f * y + height) / picture.Height);
        // Stretches the part to the whole range from -1 to 1. In the example wide is 600 / 256 =
        // 2.34 and high is 300 / 44 = 6.8. The scaling comes first, so the shift of the middle has
        // to be scaled too.
        var view = new View(work.Way * Matrix4x4.CreateScale(wide, high, 1) * Matrix4x4.CreateTranslation(-middle.X * wide, -middle.Y * high, 0), work.Eye, Layers.All, float.PositiveInfinity);
        part.Use(width * Samples, height * Samples);
        light.SunTurn = work.Wanted.Face != null ? SunBehind - 180 : SunBehind;     // faces are looked at from the other side
        Shoot(part, picture, (x, y, width, height), Samples, () =>
        {
            Prepare(solid, view);
            movers.Draw(solid, view, MovingModels.Part.World, -1);
        });
        // Camera images are drawn with the same light, so the sun must be back before Draw runs.
        light.SunTurn = SunBehind;
        work.Done++;
        // Parts go row by row, so the one that touches both far edges comes last.
        return y + height == picture.Height && x + width == picture.Width;
    }

    /// <summary>
    /// Begin looks matrices up by each corner's bone, so the array has to reach the highest one in
    /// the mesh. A sprite with neither model nor weapon needs a face.
    /// </summary>
    static (Mesh, Matrix4x4[]) Subject(Sprite sprite, Outfit? face)
    {
        if (sprite.Model is { } model) return (model.Mesh, [Matrix4x4.Identity]);
        if (sprite.Weapon is { } weapon) return (weapon.Meshes[0], [Matrix4x4.Identity, Matrix4x4.Identity, Matrix4x4.Identity]);
        return (sprite.PortraitWith(face!), [.. Skeleton.Upright.Select(Matrix4x4.CreateTranslation)]);
    }

    /// <summary>What a camera sees, for the image of the canvas that it draws into.</summary>
    public void Draw(Camera camera, Target picture, MovingModels world, Landscape land, int samples)
    {
        Matrix4x4.Invert(camera.Object.World, out var toEye);
        var wide = picture.Width / (float)picture.Height;
        // An image narrower than the camera's proportion is zoomed out until the camera's full
        // width fits, and shows more above and below. With a proportion of 1.78 a square image
        // gets .56; wider images stay at 1.
        var share = MathF.Min(wide / camera.Proportion, 1);
        var lens = View.Lens(camera.FieldOfView, wide, camera.Near, camera.Far) * Matrix4x4.CreateScale(share, share, 1);
        var view = new View(toEye * lens, camera.Position, camera.Sees, float.PositiveInfinity);
        large = Target.Grown(large, picture.Width * samples, picture.Height * samples);
        Shoot(large, picture, (0, 0, picture.Width, picture.Height), samples, () =>
        {
            Prepare(solid, view);
            world.Draw(solid, view, MovingModels.Part.World, -1);
            Prepare(still, view);
            land.Draw(view, Landscape.Part.World);
        });
    }

    /// <summary>Draws larger than wanted, and lets every pixel of that place in the picture be the middle of several.</summary>
    void Shoot(Target fine, Target picture, (int X, int Y, int Width, int Height) place, int samples, Action draw)
    {
        fine.Begin();
        Rlgl.ClearColor(0, 0, 0, 0);
        Rlgl.EnableScissorTest();
        // Clearing heeds the scissor rectangle but not the viewport.
        Rlgl.Scissor(0, 0, fine.Width, fine.Height);
        Rlgl.ClearScreenBuffers();
        Rlgl.DisableScissorTest();
        draw();
        picture.Begin();
        // Confines the cover to this place, so that parts finished in earlier frames stay as they
        // are.
        Rlgl.Viewport(place.X, place.Y, place.Width, place.Height);
        Rlgl.DisableDepthTest();
        Renderer.Air(shrink, light);
        shrink.Set("samples", samples);
        shrink.Set("high", fine.Height);
        shrink.Set("corner", new Vector2(place.X, place.Y));
        shrink.Texture("scene", fine.Texture, 0);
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
        Grains.Pattern.Set(shading);
    }
}
