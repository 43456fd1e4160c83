/*
 * Builds a graphics program from embedded shader texts and passes values to it by name. The
 * constructor puts the same head before both texts, and Read unfolds their includes. Each Set puts
 * the program in use before it writes, so a draw call right after it uses this shading. Whoever
 * makes one has to call Unload.
 */
using System.Reflection;
using Raylib_cs;
namespace Brindle.Desktop;

/// <summary>A program for the graphics card, from the files in Shaders, whose inputs are set by name.</summary>
sealed unsafe class Shading
{
    /// <summary>
    /// The version has to be the first line of a shader. After it, each Grain becomes a #define in
    /// capitals with its number, so that shaders and C# agree on them.
    /// </summary>
    static readonly string start = "#version 330\n" + string.Concat(Enum.GetValues<Grain>().Select(grain => $"#define {$"{grain}".ToUpperInvariant()} {(int)grain}\n"));

    readonly Dictionary<string, int> places = [];
    readonly Shader program;

    /// <param name="options">What the code asks for with #if, as in "FAST 1".</param>
    public Shading(string corners, string surface, params ReadOnlySpan<string> options)
    {
        var head = start + string.Concat(options.ToArray().Select(option => $"#define {option}\n"));
        program = Raylib.LoadShaderFromMemory(head + Read(corners), head + Read(surface));
        // When compiling or linking fails, raylib hands back its default shader, which would draw
        // on with the wrong look.
        if (program.Id == Rlgl.GetShaderIdDefault()) throw new InvalidOperationException($"The graphics card can't take {corners} with {surface}.");
    }

    static string Read(string file)
    {
        using var stream = Assembly.GetExecutingAssembly().GetManifestResourceStream(file) ?? throw new FileNotFoundException(file);
        using var text = new StreamReader(stream);
        // What follows the nine characters of "#include " is taken whole as a resource name,
        // without quotes. Includes may be nested, but a file must never lead back to itself.
        return string.Join('\n', text.ReadToEnd().ReplaceLineEndings("\n").Split('\n').Select(line => line.StartsWith("#include ") ? Read(line[9..]) : line));
    }

    public void Use() => Rlgl.EnableShader(program.Id);

    public void Set(string name, float value) => Set(name, &value, ShaderUniformDataType.Float);
    public void Set(string name, int value) => Set(name, &value, ShaderUniformDataType.Int);
    public void Set(string name, Vector2 value) => Set(name, &value, ShaderUniformDataType.Vec2);
    public void Set(string name, Vector3 value) => Set(name, &value, ShaderUniformDataType.Vec3);
    public void Set(string name, Vector4 value) => Set(name, &value, ShaderUniformDataType.Vec4);
    public void Set(string name, ReadOnlySpan<int> values) { fixed (int* first = values) Set(name, first, ShaderUniformDataType.Int, values.Length); }
    public void Set(string name, ReadOnlySpan<Vector3> values) { fixed (Vector3* first = values) Set(name, first, ShaderUniformDataType.Vec3, values.Length); }
    public void Set(string name, ReadOnlySpan<Vector4> values) { fixed (Vector4* first = values) Set(name, first, ShaderUniformDataType.Vec4, values.Length); }

    public void Set(string name, Matrix4x4 value)
    {
        Use();
        Rlgl.SetUniformMatrix(Place(name), value);
    }

    public void Texture(string name, uint texture, int slot)
    {
        // The sampler gets the number of the slot, not of the texture. Slot 0 is made active again
        // at the end, because later code binds its textures there. Textures used together need
        // different slots.
        Set(name, slot);
        Rlgl.ActiveTextureSlot(slot);
        Rlgl.EnableTexture(texture);
        Rlgl.ActiveTextureSlot(0);
    }

    void Set(string name, void* values, ShaderUniformDataType type, int count = 1)
    {
        Use();
        Rlgl.SetUniform(Place(name), values, (int)type, count);
    }

    /// <summary>
    /// A name that the program lacks gives -1, which is remembered too and which OpenGL ignores.
    /// That is why Prepare can send the same inputs to every shading.
    /// </summary>
    int Place(string name) => places.TryGetValue(name, out var place) ? place : places[name] = Raylib.GetShaderLocation(program, name);

    public void Unload() => Rlgl.UnloadShaderProgram(program.Id);
}
