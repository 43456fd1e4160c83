/*
 * Makes a small blurred copy of the window that other drawing code can use as a texture. Load must
 * come first, as it compiles the shader and sets the six corners that every blur pass draws. Take
 * then copies the window into copy and blurs it to and fro between one and two, so that the result
 * ends in two, which Picture hands out. Close frees the pictures, the corners and the shader.
 */
using System.Runtime.InteropServices;
using Raylib_cs;
namespace Brindle.Desktop;

/// <summary>A blurred copy of what the window shows so far, for panels of frosted glass.</summary>
sealed unsafe partial class Glass
{
    const uint ReadTarget = 0x8CA8, DrawTarget = 0x8CA9, Window = 0;
    const int ColorBuffer = 0x4000;
    const int Small = 8;                                // the blur works on a copy so many times smaller

    const string VertexCode = """
        #version 330
        layout(location=0) in vec2 at;
        out vec2 point;
        void main() { point = at; gl_Position = vec4(at * 2.0 - 1.0, 0, 1); }
        """;

    /// <summary>Nine steps of a bell curve; each reading between two pixels serves for both.</summary>
    const string PixelCode = """
        #version 330
        in vec2 point;
        uniform sampler2D picture; uniform vec2 step_;
        out vec4 result;
        void main() {
            vec3 sum = texture(picture, point).rgb * 0.227;
            sum += (texture(picture, point + step_ * 1.385).rgb + texture(picture, point - step_ * 1.385).rgb) * 0.3162;
            sum += (texture(picture, point + step_ * 3.231).rgb + texture(picture, point - step_ * 3.231).rgb) * 0.0703;
            result = vec4(sum, 1);
        }
        """;

    readonly VertexBuffer<Vector2> cover = new(2);
    RenderTexture2D copy, one, two;
    Shader shader;
    int stepAt;

    public Texture2D Picture => two.Texture;

    public void Load()
    {
        shader = Raylib.LoadShaderFromMemory(VertexCode, PixelCode);
        stepAt = Raylib.GetShaderLocation(shader, "step_");
        cover.Corners.AddRange([new(0, 0), new(1, 0), new(1, 1), new(0, 0), new(1, 1), new(0, 1)]);
    }

    /// <summary>Takes over what the window shows; then painting goes on where it was, in the window or a picture of the same size.</summary>
    public void Take(uint painted, int width, int height)
    {
        // A window 1920 pixels wide gives w = 240, and copy becomes 480 wide. At least 1, since a
        // tiny window would otherwise ask for a picture without pixels.
        var (w, h) = (Math.Max(width / Small, 1), Math.Max(height / Small, 1));
        if (one.Texture.Width != w || one.Texture.Height != h)
        {
            Unload();
            (copy, one, two) = (Target(w * 2, h * 2), Target(w, h), Target(w, h));
        }
        // What Raylib has gathered but not yet drawn must reach its target first, or it would be
        // missing from the copy.
        Rlgl.DrawRenderBatchActive();
        Rlgl.BindFramebuffer(ReadTarget, Window);
        Rlgl.BindFramebuffer(DrawTarget, copy.Id);
        Blit(0, 0, width, height, 0, 0, w * 2, h * 2, ColorBuffer);
        // Each pass has to replace what its target still holds, whatever blending is set.
        Rlgl.DisableColorBlend();
        // Across, then down, twice over. A pass cannot read the picture it draws into, so one and
        // two take turns, and the last pass must end in two.
        Blur(copy.Texture, one, new(1f / w, 0));
        Blur(one.Texture, two, new(0, 1f / h));
        Blur(two.Texture, one, new(1f / w, 0));
        Blur(one.Texture, two, new(0, 1f / h));
        Rlgl.EnableColorBlend();
        // The passes have changed both framebuffer and viewport, so the caller's are set again
        // here.
        Rlgl.EnableFramebuffer(painted);
        Rlgl.Viewport(0, 0, width, height);
    }

    /// <summary>
    /// The step is one small pixel in texture coordinates, along one axis only. The shader's
    /// weights add up to 1 (0.227 + 2 * 0.3162 + 2 * 0.0703), so repeated passes keep the
    /// brightness.
    /// </summary>
    void Blur(Texture2D from, RenderTexture2D to, Vector2 step)
    {
        Rlgl.EnableFramebuffer(to.Id);
        Rlgl.Viewport(0, 0, to.Texture.Width, to.Texture.Height);
        Rlgl.EnableShader(shader.Id);
        Rlgl.SetUniform(stepAt, &step, (int)ShaderUniformDataType.Vec2, 1);
        Rlgl.ActiveTextureSlot(0);
        Rlgl.EnableTexture(from.Id);
        cover.Upload();
        cover.Draw(0, 6);
        Rlgl.DisableTexture();
        Rlgl.DisableShader();
    }

    static RenderTexture2D Target(int width, int height)
    {
        var target = Raylib.LoadRenderTexture(width, height);
        Raylib.SetTextureFilter(target.Texture, TextureFilter.Bilinear);
        Raylib.SetTextureWrap(target.Texture, TextureWrap.Clamp);
        return target;
    }

    void Unload()
    {
        // Before the first Take there is nothing to free.
        if (one.Id == 0) return;
        foreach (var target in new[] { copy, one, two }) Raylib.UnloadRenderTexture(target);
    }

    public void Close()
    {
        Unload();
        cover.Close();
        Raylib.UnloadShader(shader);
    }

    /// <summary>Raylib-cs has it without its arguments.</summary>
    [LibraryImport("raylib", EntryPoint = "rlBlitFramebuffer")]
    private static partial void Blit(int fromX, int fromY, int fromWidth, int fromHeight, int toX, int toY, int toWidth, int toHeight, int parts);
}
