using Raylib_cs;
namespace Brindle.Desktop;

/// <summary>
/// Paints in pixels: pictures, and boxes with round corners, edges and soft shadows. One shader serves all, and most of it comes from
/// one sheet, so that a screen costs a draw call only per change of picture or clip.
/// </summary>
sealed unsafe class Brush
{
    /// <summary>Form: corner radius, softness of the rim, width of a ring (0: filled).</summary>
    record struct Corner(Vector2 At, Vector2 Uv, Vector2 Place, Vector2 Half, Vector3 Form, Vector4 Color);

    record struct Run(uint Picture, Rect? Clip, int First);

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

    const string PixelCode = """
        #version 330
        in vec2 point; in vec2 spot; in vec4 tint; flat in vec2 extent; flat in vec3 shape;
        uniform sampler2D picture;
        out vec4 result;
        void main() {
            vec2 q = abs(spot) - extent + shape.x;
            float away = min(max(q.x, q.y), 0.0) + length(max(q, 0.0)) - shape.x;
            float cover = clamp(0.5 - away / shape.y, 0.0, 1.0);
            if (shape.y > 1.0) cover *= cover * (3.0 - 2.0 * cover);
            if (shape.z > 0.0) cover = min(cover, clamp(0.5 + away + shape.z, 0.0, 1.0));
            result = texture(picture, point) * vec4(tint.rgb * tint.a, tint.a) * cover;
            float grain = fract(dot(gl_FragCoord.xy, vec2(.7548777, .5698403))) - 0.5;         // keeps soft shades from banding
            result += grain / 255.0 * step(0.01, result.a);
        }
        """;

    static readonly Vector3 plain = new(0, 1, 0);       // no corners to cut
    static readonly Vector2 endless = new(1e6f);

    readonly VertexBuffer<Corner> buffer = new(2, 2, 2, 2, 3, 4);
    readonly List<Run> runs = [];
    readonly List<Vector2> outline = [];                // the part of a quad that is shown, as shares of it
    Shader shader;
    int screenAt;

    /// <summary>What most is painted from.</summary>
    public required Sheet Sheet { private get; init; }

    /// <summary>Move, turn and size of all that follows.</summary>
    public Matrix3x2 Pose = Matrix3x2.Identity;
    public float Fade = 1;
    public Rect? Clip;

    /// <summary>How much of everything that follows is shown, and which part.</summary>
    public (float Share, FillWay Way) Part = (1, FillWay.Right);

    /// <summary>How many draw calls it took since it was last asked.</summary>
    public int Calls;

    public void Load()
    {
        shader = Raylib.LoadShaderFromMemory(VertexCode, PixelCode);
        screenAt = Raylib.GetShaderLocation(shader, "screen");
    }

    public void Box(Rect r, float corner, Vector4 top, Vector4 bottom) => Shape(r, 1, new(corner, 1, 0), top, bottom);
    public void Ring(Rect r, float corner, float width, Vector4 top, Vector4 bottom) => Shape(r, 1, new(corner, 1, width), top, bottom);

    /// <summary>A shadow or glow around a box.</summary>
    public void Soft(Rect r, float corner, float blur, Vector4 color) => Shape(r, blur, new(corner + blur / 2, blur * 2, 0), color, color);

    /// <summary>From the sheet.</summary>
    public void Picture(Rect source, Rect r, Vector4 color) => Picture(Sheet.Picture, source, r, 0, color);

    public void Picture(Texture2D picture, Rect source, Rect r, float corner, Vector4 color)
    {
        if (color.W <= 0 || r.W <= 0 || r.H <= 0) return;
        var uv = new Rect(source.X / picture.Width, source.Y / picture.Height, source.W / picture.Width, source.H / picture.Height);
        var half = new Vector2(r.W, r.H) / 2;
        if (corner > 0) Quad(picture.Id, r, uv, r.Move(-r.Center.X, -r.Center.Y), half, plain with { X = Fit(corner, half) }, color, color);
        else Quad(picture.Id, r, uv, default, endless, plain, color, color);
    }

    void Shape(Rect r, float beyond, Vector3 form, Vector4 top, Vector4 bottom)
    {
        if (top.W <= 0 && bottom.W <= 0 || r.W <= 0 || r.H <= 0) return;
        var half = new Vector2(r.W, r.H) / 2;
        var cover = r.Grow(Part.Share < 1 ? 0 : beyond);
        Quad(Sheet.Picture.Id, cover, new(Sheet.White.X, Sheet.White.Y, 0, 0), cover.Move(-r.Center.X, -r.Center.Y), half, form with { X = Fit(form.X, half) }, top, bottom);
    }

    static float Fit(float corner, Vector2 half) => MathF.Min(corner, MathF.Min(half.X, half.Y));

    void Quad(uint picture, Rect r, Rect uv, Rect place, Vector2 half, Vector3 form, Vector4 top, Vector4 bottom)
    {
        if (runs.Count == 0 || runs[^1].Picture != picture || runs[^1].Clip != Clip) runs.Add(new(picture, Clip, buffer.Corners.Count));
        if (Part.Share >= 1) outline.AddRange([new(0, 0), new(0, 1), new(1, 1), new(1, 0)]);
        else Outline(Part.Share, Part.Way);
        for (var i = 2; i < outline.Count; i++)
        {
            Add(outline[0]);
            Add(outline[i - 1]);
            Add(outline[i]);
        }
        outline.Clear();

        void Add(Vector2 p)
        {
            var color = Vector4.Lerp(top, bottom, p.Y);
            color.W *= Fade;
            buffer.Corners.Add(new(Vector2.Transform(new(r.X + r.W * p.X, r.Y + r.H * p.Y), Pose), new(uv.X + uv.W * p.X, uv.Y + uv.H * p.Y),
                new(place.X + place.W * p.X, place.Y + place.H * p.Y), half, form, color));
        }
    }

    void Outline(float share, FillWay way)
    {
        if (share <= 0) return;
        var (low, high) = way switch
        {
            FillWay.Right => (Vector2.Zero, new Vector2(share, 1)),
            FillWay.Left => (new(1 - share, 0), Vector2.One),
            FillWay.Down => (Vector2.Zero, new(1, share)),
            FillWay.Up => (new(0, 1 - share), Vector2.One),
            _ => (Vector2.Zero, Vector2.Zero),
        };
        if (way != FillWay.Around)
        {
            outline.AddRange([low, new(low.X, high.Y), high, new(high.X, low.Y)]);
            return;
        }
        outline.AddRange([new(.5f, .5f), new(.5f, 0)]);
        for (var corner = .125f; corner < share; corner += .25f) outline.Add(OnEdge(corner));
        outline.Add(OnEdge(share));
    }

    /// <summary>Where a hand of a clock meets the edge.</summary>
    static Vector2 OnEdge(float turn)
    {
        var (sin, cos) = MathF.SinCos(turn * MathF.Tau);
        return new Vector2(.5f) + new Vector2(sin, -cos) / (2 * MathF.Max(MathF.Abs(sin), MathF.Abs(cos)));
    }

    /// <summary>Sends everything painted so far to a target of that size.</summary>
    public void Flush(Vector2 size)
    {
        if (buffer.Corners.Count == 0) return;
        Rlgl.DrawRenderBatchActive();
        buffer.Upload();
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
        Rlgl.EnableShader(shader.Id);
        Rlgl.SetUniform(screenAt, &size, (int)ShaderUniformDataType.Vec2, 1);
        Rlgl.ActiveTextureSlot(0);
        for (var i = 0; i < runs.Count; i++)
        {
            var end = i + 1 < runs.Count ? runs[i + 1].First : buffer.Corners.Count;
            if (runs[i].Clip is { } clip)
            {
                Rlgl.EnableScissorTest();
                Rlgl.Scissor((int)clip.X, (int)(size.Y - clip.Y - clip.H), (int)MathF.Max(clip.W, 0), (int)MathF.Max(clip.H, 0));
            }
            Rlgl.EnableTexture(runs[i].Picture);
            buffer.Draw(runs[i].First, end - runs[i].First);
            if (runs[i].Clip != null) Rlgl.DisableScissorTest();
        }
        Calls += runs.Count;
        Rlgl.DisableTexture();
        Rlgl.DisableShader();
        Rlgl.SetBlendMode(BlendMode.Alpha);
        buffer.Corners.Clear();
        runs.Clear();
    }

    public void Close()
    {
        buffer.Close();
        Raylib.UnloadShader(shader);
    }
}
