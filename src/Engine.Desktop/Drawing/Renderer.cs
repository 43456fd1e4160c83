using Raylib_cs;
namespace Brindle.Desktop;

/// <summary>Draws the world: the shadows, all that is solid, sky, water and sprites, and a last pass that turns light into colours.</summary>
sealed partial class Renderer : IPart
{
    const int Front = 0, Back = 1;                              // faces that are left out

    const float Narrowest = 48;                                 // for hands: zooming in doesn't make them larger
    const float Scope = 25;                                     // narrower views look at something far off

    static readonly Surroundings plain = new();

    readonly Lamps lamps = new();
    readonly Movers movers;
    readonly Studio studio;
    Landscape land = new([]);
    Level level = null!;
    Pace pace = null!;
    Triangles screen = null!;
    Surroundings around = plain;
    int run = -1, hands;

    // Made once: passing a method by name would make a new delegate each time.
    readonly Action<Shading> air;
    readonly Action cover;

    public Renderer()
    {
        movers = new(lamps.At, at => land.Open(at));
        air = shading => Air(shading, around);
        cover = Cover;
        studio = new(cover);
    }

    public void Load()
    {
        Corner At(float x, float y) => new(new(x, y, 0), Vector3.UnitZ, Color.White);
        pace = new();
        studio.Load();
        screen = new(new Mesh([At(-1, -1), At(1, -1), At(1, 1), At(-1, 1)], [0, 1, 2, 0, 2, 3]));
        level = new(Quality.Level);
    }

    public void Draw()
    {
        if (run != Loop.Run) Begin();
        pace.Measure(busy: settling != null);
        if (level.Number != Quality.Level)
        {
            level.Dispose();
            level = new(Quality.Level);
        }
        around = Shown<SceneLook>.All.LastOrDefault()?.Surroundings ?? plain;

        Rlgl.DrawRenderBatchActive();
        Rlgl.DisableColorBlend();
        Rlgl.EnableDepthTest();
        Settle();
        landChanged |= land.Look();
        movers.Gather(hands);
        DrawPictures();
        if (Main() is { } camera) Draw(camera);
        Restore();
    }

    void Draw(Camera camera)
    {
        lamps.Choose(camera.Position);
        GatherSprites(camera.Position);
        level.Sky.Paint(around, air, cover);
        var target = level.Picture(Raylib.GetRenderWidth(), Raylib.GetRenderHeight(), pace);
        DrawShadows(camera);
        DrawWorld(camera, target);
        Develop(target);
    }

    public void Close()
    {
        movers.Clear();
        land.Dispose();
        level.Dispose();
    }

    /// <summary>Nothing of an earlier game stays.</summary>
    void Begin()
    {
        run = Loop.Run;
        hands = Content.Game.Layers.IndexOf("Hands");
        movers.Clear();
        land.Dispose();
        land = new([]);
        lamps.Clear();
        Pictures.Forget();
        (settling, settled) = (null, null);
    }

    /// <summary>The last of those that see the world as a whole: it hides what lower ones see.</summary>
    static Camera? Main()
    {
        Camera? main = null;
        foreach (var camera in Shown<Camera>.All)
            if (IsWhole(camera) && (main == null || camera.Order >= main.Order)) main = camera;
        return main;
    }

    static bool IsWhole(Camera camera) => camera.Into == null && camera.Sees.Has(0);

    void DrawShadows(Camera camera)
    {
        if (level.Shadows is not { } shadows) return;
        var (ahead, reach) = (camera.Object.Forward, level.ShadowReach);
        var focus = camera.Position + (ahead with { Y = ahead.Y * .3f }) * reach * .75f;
        if (camera.FieldOfView < Scope)
        {
            var far = Physics.Ray(camera.Position, ahead, 250)?.Distance ?? 60;
            focus = camera.Position + ahead * far;
            reach = far * MathF.Tan(camera.FieldOfView * MathF.PI / 360) < 4 ? reach * .4f : reach;
        }
        level.Depth.Use();
        if (shadows.Look(focus, reach, around.SunWay) || landChanged) shadows.DrawStill(level.Depth, land);
        landChanged = false;
        shadows.DrawMoving(level.DepthMoving, movers, hands);
    }

    View Look(Camera camera, Target target, float field, float near, float far)
    {
        Matrix4x4.Invert(camera.Object.World, out var toEye);
        var sharp = target.Height / MathF.Tan(field * MathF.PI / 360);                              // pixels a metre at one metre
        return new(toEye * View.Lens(field, target.Width / (float)target.Height, near, far), camera.Position, camera.Sees, sharp * level.Details);
    }

    void DrawWorld(Camera camera, Target target)
    {
        var view = Look(camera, target, camera.FieldOfView, MathF.Max(camera.Near, .12f), camera.Far);
        var close = Look(camera, target, MathF.Max(camera.FieldOfView, Narrowest), .02f, 20);

        target.Begin();
        Rlgl.ClearScreenBuffers();

        // Near things first: what they hide is never shaded. The sky comes last of all that is solid.
        Prepare(level.Moving, close);
        level.Moving.Set("front", .05f);
        movers.Draw(level.Moving, close, Movers.Part.Hands, hands);
        Prepare(level.Moving, view);
        movers.Draw(level.Moving, view, Movers.Part.World, hands);
        Prepare(level.Still, view);
        land.Draw(view, Landscape.Part.World);
        if (!level.Fast) DrawMirrored(view);
        DrawOutlines(view, target);
        level.Sky.Draw(view.Matrix);

        Blend(true);
        DrawWater(view);
        DrawClear(view);
        DrawSprites(view);
        Blend(false);

        foreach (var other in Shown<Camera>.All)
            if (other.Into == null && !IsWhole(other) && other.Order > camera.Order) DrawOver(other, target);
    }

    /// <summary>What a camera sees that is meant for some layers only, in front of everything else.</summary>
    void DrawOver(Camera camera, Target target)
    {
        Rlgl.ColorMask(false, false, false, false);
        Rlgl.ClearScreenBuffers();
        Rlgl.ColorMask(true, true, true, true);
        var view = Look(camera, target, camera.FieldOfView, camera.Near, camera.Far);
        Prepare(level.Moving, view);
        movers.Draw(level.Moving, view, Movers.Part.World, -1);
        Prepare(level.Still, view);
        land.Draw(view, Landscape.Part.World);
    }

    void DrawOutlines(in View view, Target target)
    {
        if (Shown<Outline>.All.Count == 0) return;
        var hull = level.Hull;
        hull.Set("view", view.Matrix);
        hull.Set("eye", view.Eye);
        hull.Set("front", .95f);
        Rlgl.SetCullFace(Front);
        foreach (var outline in Shown<Outline>.All)
        {
            var width = outline.Width * 2 / Canvas.Height;
            hull.Set("width", new Vector2(width * target.Height / target.Width, width));
            hull.Set("fill", new Vector4(outline.Color.R, outline.Color.G, outline.Color.B, 1));
            movers.Draw(hull, view, Movers.Part.World, hands, outline: outline);
        }
        Rlgl.SetCullFace(Back);
    }

    void DrawMirrored(in View view)
    {
        if (Shown<Water>.All.Count == 0) return;
        Prepare(level.Mirror, view);
        level.Mirror.Set("level", Shown<Water>.All[0].Position.Y);
        Rlgl.SetCullFace(Front);
        land.Draw(view, Landscape.Part.Mirrored);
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
            Cover();
        }
    }

    /// <summary>Glass and the like.</summary>
    void DrawClear(in View view)
    {
        Rlgl.DisableDepthMask();
        Prepare(level.StillClear, view);
        land.Draw(view, Landscape.Part.World, clear: true);
        Prepare(level.MovingClear, view);
        movers.Draw(level.MovingClear, view, Movers.Part.World, hands, clear: true);
        Rlgl.EnableDepthMask();
    }

    static void Blend(bool on)
    {
        if (on) Rlgl.EnableColorBlend(); else Rlgl.DisableColorBlend();
        Rlgl.SetBlendMode(on ? BlendMode.AlphaPremultiply : BlendMode.Alpha);
    }

    /// <summary>Turns light into colours, on the window.</summary>
    void Develop(Target picture)
    {
        Rlgl.DisableDepthTest();
        var scope = Shown<ScopeView>.All.Count > 0;
        if (level.Fast) picture = level.Smooth(picture, cover);
        else level.Glow.Draw(picture, air, cover, scope ? 0 : .9f);
        Rlgl.DisableFramebuffer();
        Rlgl.Viewport(0, 0, Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
        var last = scope ? level.Scope : level.Last;
        air(last);
        last.Texture("scene", picture.Texture, 0);
        if (!level.Fast) last.Texture("bloom", level.Glow.Texture, 1);
        last.Set("glow", scope ? 0 : around.Bloom);
        last.Set("texel", new Vector2(1f / picture.Width, 1f / picture.Height));
        last.Set("vignette", around.Vignette);
        last.Set("wide", picture.Width / (float)picture.Height);
        Cover();
    }

    void Prepare(Shading shading, in View view)
    {
        air(shading);
        Light(shading, around, view);
        shading.Set("front", .95f);                             // the rest of all depth is for what is held before the eye
        lamps.Set(shading);
        level.Shadows?.Set(shading, level.Softness);
    }

    /// <summary>What all shadings of the world know of the hour.</summary>
    public static void Air(Shading shading, Surroundings around)
    {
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

    public static void Light(Shading shading, Surroundings around, in View view)
    {
        shading.Set("view", view.Matrix);
        shading.Set("eye", view.Eye);
        shading.Set("above", around.Above.Light);
        shading.Set("below", around.Below.Light);
        shading.Set("fog", around.Fog);
        shading.Set("clear", around.Clear);
    }

    /// <summary>Fills the whole picture with the shading in use.</summary>
    void Cover() => screen.Draw(0, 6);

    /// <summary>What raylib's own drawing expects.</summary>
    static void Restore()
    {
        Rlgl.DisableFramebuffer();
        Rlgl.Viewport(0, 0, Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
        Rlgl.DisableShader();
        Rlgl.DisableVertexArray();
        Rlgl.DisableDepthTest();
        Rlgl.EnableColorBlend();
    }
}
