using System.Runtime.InteropServices;
using Raylib_cs;
namespace Brindle.Desktop;

/// <summary>Draws the world: the shadows, all that is solid, sky, water and sprites, and a last pass that turns light into colours.</summary>
sealed partial class Renderer : IPart
{
    const int Piece = 16 << 20;                                 // bytes
    const float Scope = 25;                                     // narrower views look at something far off

    static readonly Surroundings plain = new();

    readonly Lamps lamps = new();
    readonly MovingModels movers;
    readonly PictureMaker studio;
    Landscape land = new([], plain: false);
    DrawingQuality level = null!;                       // from the first frame on, when it is known which one is wanted
    DrawingQuality? next;                               // that is wanted instead, as soon as it is complete
    QualityChooser pace = null!;
    Triangles screen = null!;
    Surroundings around = plain;
    Scene? built;                                       // the last one whose models all have their meshes
    int run = -1, hands;
    bool rested;                                        // at the lowest level, what moves gets its shadows in every other frame

    // Made once: passing a method by name would make a new delegate each time.
    readonly Action<Shading> air;
    readonly Action cover;

    public Renderer()
    {
        movers = new(lamps.At, at => float.Lerp(1, land.Open(at), lamps.Lit));
        air = shading => Air(shading, around);
        cover = Cover;
        studio = new(cover);
    }

    public void Load()
    {
        KeepMemory();
        Grains.Pattern.Begin();
        Heaps.Pattern.Begin();
        Corner At(float x, float y) => new(new(x, y, 0), Vector3.UnitZ, Color.White);
        pace = new(Messages.IsSoftware, () => Raylib.GetMonitorRefreshRate(Raylib.GetCurrentMonitor()));
        studio.Load();
        sprites.Load();
        screen = new(new Mesh([At(-1, -1), At(1, -1), At(1, 1), At(-1, 1)], [0, 1, 2, 0, 2, 3]));
    }

    /// <summary>
    /// Where the processor draws, its driver takes large pieces of memory in each frame. Linux's C library fetches them from the system
    /// each time, which costs half the frame, until one as large has been given back once.
    /// </summary>
    static unsafe void KeepMemory() => NativeMemory.Free(NativeMemory.Alloc(Piece));

    public void Draw()
    {
        using var counted = Spent.On("drawing");
        if (run != Loop.Run) Begin();
        var hidden = Curtain.Closed || built != Scenes.Current;          // a long frame is no harm
        pace.Measure(busy: settling != null || next != null, hidden);
        Change(hidden);
        around = Shown<SceneLook>.All.LastOrDefault()?.Surroundings ?? plain;

        Rlgl.DrawRenderBatchActive();
        Rlgl.DisableColorBlend();
        Rlgl.EnableDepthTest();
        Settle();
        landChanged |= land.Look();
        if (built != (built = Scenes.Current))
        {
            movers.Clear();                                     // scenes come with meshes of their own
            ModelAsset.Build(Shown<Model>.All.Select(model => model.Asset));
            ModelAsset.BuildAhead();
            AnimatorController.BuildAhead();
            Figure.Dress(Shown<Boned>.All);
        }
        movers.Gather(hands);
        DrawPictures();
        if (Main() is { } camera && (Curtain.IsLit || !Curtain.Closed)) Draw(camera);       // until then the processors have better things to do
        Restore();
    }

    /// <summary>Goes over to another level of quality: at once, or piece by piece. The first one has time until there is a place to be seen.</summary>
    void Change(bool hidden)
    {
        if (next is { IsAsWanted: false })
        {
            next.Dispose();
            next = null;
        }
        if (level?.IsAsWanted == true) return;
        next ??= new(Quality.Level, pace);
        if (level != null && hidden) next.Whole();
        else if (!next.GoOn()) return;
        level?.Dispose();
        (level, next) = (next, null);
    }

    void Draw(Camera camera)
    {
        if (level == null) (level, next) = (next!.Whole(), null);
        lamps.Choose(camera.Position);
        GatherSprites(camera);
        level.Sky.Paint(around, air, cover);
        next?.Sky?.Paint(around, air, cover);
        var target = level.Picture();
        DrawShadows(camera);
        DrawWorld(camera, target);
        Develop(target);
    }

    public void Close()
    {
        movers.Clear();
        Drop();
        land.Dispose();
        mirrors?.Dispose();
        next?.Dispose();
        level?.Dispose();
    }

    /// <summary>Nothing of an earlier game stays.</summary>
    void Begin()
    {
        run = Loop.Run;
        hands = Content.Game.Layers.IndexOf("Hands");
        movers.Clear();
        Drop();
        land.Dispose();
        land = new([], IsPlain);
        lamps.Clear();
        Pictures.Forget();
        settled = null;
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
        var anew = shadows.Look(focus, reach, around.SunWay) || landChanged;
        if (anew) shadows.DrawStill(level.Depth, land);
        landChanged = false;
        rested = level.Fast && !anew && !rested;
        if (!rested) shadows.DrawMoving(level.DepthMoving, movers, hands);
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
