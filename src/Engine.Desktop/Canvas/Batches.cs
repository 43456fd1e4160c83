using Raylib_cs;
namespace Brindle.Desktop;

/// <summary>
/// Collects what is painted and sends it in few draw calls. What uses the same picture goes together, as long as nothing that was painted
/// in between lies under it.
/// </summary>
sealed unsafe class Batches
{
    /// <summary>Form: corner radius, softness of the rim, width of a ring (0: filled; below 0: a pane of glass, so far faded in).</summary>
    public record struct Corner(Vector2 At, Vector2 Uv, Vector2 Place, Vector2 Half, Vector3 Form, Vector4 Color);

    sealed class Batch
    {
        public uint Picture;
        public Rect? Clip;
        public readonly List<Corner> Corners = [];
        public readonly List<(Vector2 Low, Vector2 High)> Covers = [];

        public bool Touches(Vector2 low, Vector2 high)
        {
            foreach (var cover in Covers)
                if (cover.Low.X < high.X && cover.Low.Y < high.Y && cover.High.X > low.X && cover.High.Y > low.Y) return true;
            return false;
        }
    }

    const string VertexCode = """
        #version 330
        layout(location=0) in vec2 at; layout(location=1) in vec2 uv; layout(location=2) in vec2 place;
        layout(location=3) in vec2 half_; layout(location=4) in vec3 form; layout(location=5) in vec4 color;
        uniform vec2 screen;
        out vec2 point; out vec2 spot; out vec4 tint; flat out vec2 extent; flat out vec3 shape;
        void main() {
            point = uv; spot = place; tint = color; extent = half_; shape = form;
            gl_Position = vec4(at / screen * vec2(2, -2) + vec2(-1, 1), 0, 1);
        }
        """;

    /// <summary>How far a pixel is covered by a box with round corners.</summary>
    const string Cover = """
        #version 330
        in vec2 point; in vec2 spot; in vec4 tint; flat in vec2 extent; flat in vec3 shape;
        uniform sampler2D picture;
        out vec4 result;
        float cover() {
            vec2 q = abs(spot) - extent + shape.x;
            float away = min(max(q.x, q.y), 0.0) + length(max(q, 0.0)) - shape.x;
            float c = clamp(0.5 - away / shape.y, 0.0, 1.0);
            if (shape.y > 1.0) c *= c * (3.0 - 2.0 * c);
            return shape.z > 0.0 ? min(c, clamp(0.5 + away + shape.z, 0.0, 1.0)) : c;
        }
        """;

    const string PictureCode = Cover + """

        void main() {
            vec4 seen = texture(picture, point);
            result = shape.z < 0.0
                ? vec4(mix(seen.rgb, tint.rgb, tint.a), 1) * cover() * -shape.z
                : seen * vec4(tint.rgb * tint.a, tint.a) * cover();
        }
        """;

    /// <summary>The grain keeps soft shades from banding.</summary>
    const string ShapeCode = Cover + """

        void main() {
            result = vec4(tint.rgb * tint.a, tint.a) * cover();
            float grain = fract(dot(gl_FragCoord.xy, vec2(.7548777, .5698403))) - 0.5;
            result += grain / 255.0 * step(0.01, result.a);
        }
        """;

    readonly VertexBuffer<Corner> buffer = new(2, 2, 2, 2, 3, 4);
    readonly List<Batch> batches = [];
    readonly Stack<Batch> spare = [];
    Batch now = null!;
    Shader pictures, shapes;                            // reading a picture is what costs most without a graphics card
    int picturesScreen, shapesScreen;

    public void Load()
    {
        pictures = Raylib.LoadShaderFromMemory(VertexCode, PictureCode);
        shapes = Raylib.LoadShaderFromMemory(VertexCode, ShapeCode);
        picturesScreen = Raylib.GetShaderLocation(pictures, "screen");
        shapesScreen = Raylib.GetShaderLocation(shapes, "screen");
    }

    /// <summary>All corners that follow lie between these two points. Without a picture they are plain shapes.</summary>
    public void Begin(uint picture, Rect? clip, Vector2 low, Vector2 high)
    {
        for (var i = batches.Count - 1; i >= 0; i--)
        {
            now = batches[i];
            if (now.Picture == picture && now.Clip == clip)
            {
                now.Covers.Add((low, high));
                return;
            }
            if (now.Touches(low, high)) break;
        }
        now = spare.TryPop(out var used) ? used : new();
        (now.Picture, now.Clip) = (picture, clip);
        now.Covers.Add((low, high));
        batches.Add(now);
    }

    public void Add(in Corner corner) => now.Corners.Add(corner);

    /// <summary>Paints everything collected so far on a target of that size.</summary>
    public void Flush(Vector2 size)
    {
        if (batches.Count == 0) return;
        Rlgl.DrawRenderBatchActive();
        foreach (var batch in batches) buffer.Corners.AddRange(batch.Corners);
        buffer.Upload();
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
        Rlgl.DisableBackfaceCulling();                  // what is turned over is seen as well
        Rlgl.ActiveTextureSlot(0);
        var first = 0;
        foreach (var batch in batches)
        {
            Rlgl.EnableShader(batch.Picture == 0 ? shapes.Id : pictures.Id);
            Rlgl.SetUniform(batch.Picture == 0 ? shapesScreen : picturesScreen, &size, (int)ShaderUniformDataType.Vec2, 1);
            Rlgl.EnableTexture(batch.Picture);
            if (batch.Clip is { } clip)
            {
                Rlgl.EnableScissorTest();
                Rlgl.Scissor((int)clip.X, (int)(size.Y - clip.Y - clip.H), (int)MathF.Max(clip.W, 0), (int)MathF.Max(clip.H, 0));
            }
            buffer.Draw(first, batch.Corners.Count);
            if (batch.Clip != null) Rlgl.DisableScissorTest();
            first += batch.Corners.Count;
            batch.Corners.Clear();
            batch.Covers.Clear();
            spare.Push(batch);
        }
        Rlgl.DisableTexture();
        Rlgl.DisableShader();
        Rlgl.EnableBackfaceCulling();
        Rlgl.SetBlendMode(BlendMode.Alpha);
        buffer.Corners.Clear();
        batches.Clear();
    }

    public void Close()
    {
        buffer.Close();
        Raylib.UnloadShader(pictures);
        Raylib.UnloadShader(shapes);
    }
}
