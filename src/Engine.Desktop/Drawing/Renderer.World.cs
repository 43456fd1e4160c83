/*
 * Draws one camera's view of the world into a target, then turns that picture into what the window
 * shows. DrawWorld settles the shift in aside, has Look build the views from it, and runs the
 * solid passes, then the blended ones, then the cameras that lie on top; Develop takes the
 * finished target afterwards. Most passes call Prepare first, because each shading keeps its own
 * inputs until they are set again. Helpers that change culling or depth writes put them back,
 * since the next pass counts on it.
 */
using Raylib_cs;
namespace Brindle.Desktop;

sealed partial class Renderer
{
    const int Front = 0, Back = 1;                              // faces that are left out

    /// <summary>How often fog halves what is seen of something, until only a fortieth is left.</summary>
    const float Hidden = 5.3f;

    /// <summary>
    /// Zero unless level.Fast. Look builds it into the matrix and Prepare sends it to the shadings,
    /// so it must be settled before either runs for the frame.
    /// </summary>
    Vector2 aside;                                              // see Steady

    View Look(Camera camera, Target target, float field, float near, float far)
    {
        // The matrices work from left to right: world to eye, lens, then the shift. Coming after
        // the lens, the shift is multiplied by w, so once w is divided out all points move equally
        // far in the picture, whatever their depth.
        Matrix4x4.Invert(camera.Object.World, out var toEye);
        var sharp = target.Height / MathF.Tan(field * MathF.PI / 360);                              // pixels a metre at one metre
        // Beyond Clear, fog of .01 reaches 530 metres before 5.3 halvings leave about a fortieth;
        // fog of 0 gives infinity, so nothing is too far.
        return new(toEye * View.Lens(field, target.Width / (float)target.Height, near, far) * Matrix4x4.CreateTranslation(aside.X, aside.Y, 0), camera.Position, camera.Sees, sharp * level.Details, sharp * level.Clothes) { Farthest = around.Clear + Hidden / around.Fog };
    }

    /// <summary>
    /// A near plane further out leaves more depth precision for what is far off. The hands have a
    /// view of their own that starts at .02, and DrawOver takes camera.Near as it is.
    /// </summary>
    static float Near(Camera camera) => MathF.Max(camera.Near, .12f);

    void DrawWorld(Camera camera, Target target)
    {
        // Cleared first, so that the matrix given to Steady.Begin is free of the last frame's
        // shift. The views that are drawn with come after it and carry the new one.
        aside = default;
        if (level.Fast) aside = level.Steady.Begin(target, Look(camera, target, camera.FieldOfView, Near(camera), camera.Far).Matrix, pace.Rests);
        var view = Look(camera, target, camera.FieldOfView, Near(camera), camera.Far);
        var close = Look(camera, target, Camera.HandsFieldOfView, .02f, 20);

        if (level.Mirrors) DrawMirrors(view, target);
        target.Begin();
        Rlgl.ClearScreenBuffers();

        // Near things first: what they hide is never shaded. The sky comes last of all that is solid.
        Prepare(level.Moving, close);
        // Must follow Prepare, which writes .95. The hands get the nearest twentieth of all depth,
        // so that walls they would reach into don't cut them. The next Prepare puts .95 and the
        // usual lamps back.
        level.Moving.Set("front", .05f);
        lamps.Set(level.Moving, HandLamp(camera));
        movers.Draw(level.Moving, close, MovingModels.Part.Hands, hands);
        Prepare(level.Moving, view);
        movers.Draw(level.Moving, view, MovingModels.Part.World, hands);
        Prepare(level.Still, view);
        land.Draw(view, Landscape.Part.World);
        if (level.Mirror is { } mirror) DrawMirrored(mirror, view);
        if (camera.Outlines) DrawOutlines(view, target);
        level.Sky.Draw(view.Matrix);

        // All solid depth is in place by now, so what is blended is hidden where it should be and
        // mixes with finished colours behind it.
        Blend(true);
        DrawWater(view);
        DrawPuddles(view, target);
        if (level.Lines is { } lines) DrawLines(lines, view, target, camera.FieldOfView);
        DrawClear(view);
        DrawSprites(view, camera, target);
        Blend(false);

        // These have no picture of their own, don't see layer 0 and rank above the main camera.
        // Order only decides whether they are drawn; their sequence is that of the list.
        foreach (var other in Shown<Camera>.All)
            if (other.Into == null && !IsWhole(other) && other.Order > camera.Order) DrawOver(other, target);
    }

    /// <summary>His hands are always in the picture: light from over his left shoulder gives them shape in the shade as well.</summary>
    Lamps.Lamp HandLamp(Camera camera)
    {
        // Seven tenths of the way to grey, then a little brighter: a sky of (1, .5, 0) has a grey
        // of .495 and gives about (.71, .55, .38).
        var sky = around.Above.Light + around.Below.Light;
        return new(null, camera.Object.ToWorld(new(-.7f, .6f, -.1f)), Vector3.Lerp(sky, new(Vector3.Dot(sky, new(.33f))), .7f) * 1.1f, 3);
    }

    /// <summary>What a camera sees that is meant for some layers only, in front of everything else.</summary>
    void DrawOver(Camera camera, Target target)
    {
        // Clearing obeys the colour mask, so this wipes the depth and keeps the picture. What
        // follows then covers it, however far away it is.
        Rlgl.ColorMask(false, false, false, false);
        Rlgl.ClearScreenBuffers();
        Rlgl.ColorMask(true, true, true, true);
        var view = Look(camera, target, camera.FieldOfView, camera.Near, camera.Far);
        Prepare(level.Moving, view);
        movers.Draw(level.Moving, view, MovingModels.Part.World, -1);
        Prepare(level.Still, view);
        land.Draw(view, Landscape.Part.World);
    }

    /// <summary>Of outlines, in the picture's own pixels: people must stand out also where these are few.</summary>
    const float Thinnest = 1.3f;

    /// <summary>
    /// Draws each outlined thing again as a widened hull. The hull shading is not given to Prepare,
    /// so all it needs is set here.
    /// </summary>
    void DrawOutlines(in View view, Target target)
    {
        if (Shown<Outline>.All.Count == 0) return;
        var hull = level.Hull;
        hull.Set("view", view.Matrix);
        hull.Set("eye", view.Eye);
        hull.Set("front", .95f);
        // Without water the level lies below everything, so nothing counts as being under it.
        hull.Set("sea", Sea ?? float.MinValue);
        // Only the far sides of the hull are drawn. They show around the rim, and the thing itself
        // hides the rest.
        Rlgl.SetCullFace(Front);
        foreach (var outline in Shown<Outline>.All)
        {
            // A part of the picture's height, doubled because clip space runs from -1 to 1. Width
            // 2 on a canvas 1080 high would be .67 pixels in 360 rows, so 1.3 / 360 wins and gives
            // .0072. The next line narrows x by the picture's shape, so that the rim is as thick
            // sideways.
            var width = MathF.Max(outline.Width / Canvas.Height, Thinnest / target.Height) * 2;
            hull.Set("width", new Vector2(width * target.Height / target.Width, width));
            hull.Set("fill", new Vector4(outline.Color.R, outline.Color.G, outline.Color.B, 1));
            movers.Draw(hull, view, MovingModels.Part.World, hands, outline: outline);
        }
        Rlgl.SetCullFace(Back);
    }

    const float Murky = 6;                                      // times in a metre that half of what is under water is lost

    /// <summary>
    /// The first water in the list gives the level for all. Null means there is none, and each
    /// caller has its own answer: DrawMirrored draws nothing, Prepare sends zeros.
    /// </summary>
    static float? Sea => Shown<Water>.All.Count > 0 ? Shown<Water>.All[0].Position.Y : null;

    void DrawMirrored(Shading mirror, in View view)
    {
        if (Sea is not { } surface) return;
        Prepare(mirror, view);
        mirror.Set("level", surface);
        // Mirroring turns the winding of triangles around, so the other faces have to be left out.
        Rlgl.SetCullFace(Front);
        // The reflection comes before the view: with the surface at 2, a point at height 5 goes to
        // -1. Prepare has sent the plain matrix to the shading; the mirrored one goes only to
        // land.Draw.
        land.Draw(new(Matrix4x4.CreateReflection(new(Vector3.UnitY, -surface)) * view.Matrix, view.Eye, view.Layers, view.Detailed) { Farthest = view.Farthest }, Landscape.Part.Mirrored);
        Rlgl.SetCullFace(Back);
    }

    void DrawWater(in View view)
    {
        foreach (var water in Shown<Water>.All)
        {
            if (!view.Layers.Has(water.Object.Layer)) continue;
            Prepare(level.Water, view);
            level.Water.Set("middle", water.Position);
            level.Water.Set("size", water.Size / 2);
            level.Water.Set("paint", new Radiance(water.Color).Light);
            // Fills the whole picture once for each water, with the shading that the last Set put
            // in use.
            Cover();
        }
    }

    /// <summary>Ropes, bars and joints, each at least a pixel wide.</summary>
    void DrawLines(Shading lines, in View view, Target target, float field)
    {
        // Lines are still hidden by what is nearer but leave no depth, so they can't cut the
        // blended things drawn after them.
        Rlgl.DisableDepthMask();
        Prepare(lines, view);
        // Metres that a pixel covers at a distance of one metre: 50 degrees and 720 rows give 2 *
        // .466 / 720, about .0013.
        lines.Set("pixel", 2 * MathF.Tan(field * MathF.PI / 360) / target.Height);
        Rlgl.DisableBackfaceCulling();
        land.DrawLines(view);
        Rlgl.EnableBackfaceCulling();
        Rlgl.EnableDepthMask();
    }

    /// <summary>Glass and the like.</summary>
    void DrawClear(in View view)
    {
        Rlgl.DisableDepthMask();
        Prepare(level.StillClear, view);
        land.Draw(view, Landscape.Part.World, clear: true);
        Prepare(level.MovingClear, view);
        movers.Draw(level.MovingClear, view, MovingModels.Part.World, hands, clear: true);
        Rlgl.EnableDepthMask();
    }

    static void Blend(bool on)
    {
        if (on) Rlgl.EnableColorBlend(); else Rlgl.DisableColorBlend();
        // Premultiplied colours can add light without covering anything, with an alpha of 0.
        // Switching off also brings Alpha back, because Restore turns blending on without choosing
        // a mode.
        Rlgl.SetBlendMode(on ? BlendMode.AlphaPremultiply : BlendMode.Alpha);
    }

    /// <summary>Turns light into colours, on the window.</summary>
    void Develop(Target picture)
    {
        Rlgl.DisableDepthTest();
        var near = ScopeView.Near;
        var scope = near > 0;
        if (level.Fast) picture = level.Smooth(picture, cover);
        // The same condition decides below whether the bloom texture is bound, so the two must
        // change together.
        if (scope || !level.Fast) level.Glow.Draw(picture, air, cover, scope ? 0 : .9f);
        Rlgl.DisableFramebuffer();
        Rlgl.Viewport(0, 0, Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
        var last = scope ? level.Scope : level.Steady.Rests ? level.Rest : level.Last;
        air(last);
        picture.Show(last);
        if (scope || !level.Fast) last.Texture("bloom", level.Glow.Texture, 1);
        else if (last == level.Rest) level.Steady.Show(last);
        if (scope) last.Set("near", near);
        last.Set("glow", scope ? 0 : around.Bloom);
        last.Set("vignette", around.Vignette);
        last.Set("wide", picture.Width / (float)picture.Height);
        // Cover uses whichever shading is in use, so the last Set before it has to be one of
        // last's.
        Cover();
    }

    void Prepare(Shading shading, in View view)
    {
        air(shading);
        Light(shading, around, view);
        shading.Set("front", .95f);                             // the rest of all depth is for what is held before the eye
        shading.Set("aside", aside);
        // Water at height 0 sends (0, 6) and no water sends (0, 0), so the second number tells
        // them apart.
        shading.Set("sea", Sea is { } surface ? new Vector2(surface, Murky) : Vector2.Zero);
        lamps.Set(shading);
        if (!level.Fast) Grains.Pattern.Set(shading);
        level.Shadows?.Set(shading, level.Softness);
    }

    /// <summary>What all shadings of the world know of the hour.</summary>
    public static void Air(Shading shading, Surroundings around)
    {
        // Cut to an hour before it becomes a float, which would grow too coarse for smooth
        // movement in a long game. It jumps back to 0 once an hour.
        shading.Set("time", (float)(Time.Now % 3600));
        shading.Set("sun", around.SunWay);
        shading.Set("sunLight", around.Sun.Light);
        shading.Set("skyTop", around.SkyTop.Light);
        shading.Set("skyLow", around.SkyLow.Light);
        shading.Set("skyGlow", around.SkyGlow.Light);
        shading.Set("warm", around.Warm);
        shading.Set("cool", around.Cool);
        shading.Set("exposure", around.Exposure);
    }

    /// <summary>
    /// The inputs that surfaces in the world need besides Air's. Sky.Paint and Develop fill a flat
    /// picture and do with Air alone.
    /// </summary>
    public static void Light(Shading shading, Surroundings around, in View view)
    {
        shading.Set("view", view.Matrix);
        shading.Set("eye", view.Eye);
        shading.Set("above", around.Above.Light);
        shading.Set("below", around.Below.Light);
        shading.Set("fog", around.Fog);
        shading.Set("clear", around.Clear);
    }
}
