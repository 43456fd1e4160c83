using System.Text.Json;
using System.Text.Json.Serialization;
namespace QuillmoorGames;

/// <summary>A value that the format has no form for, such as a list, as a text. What it is made into is up to whoever asks for it, never to the file.</summary>
public sealed class Packed
{
    static readonly JsonSerializerOptions options = new() { IncludeFields = true, NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals };

    public string Json = "";

    /// <summary>Null, with an error in the log, for what can't be kept at all: nothing else shall be lost with it.</summary>
    public static Packed? From(object value)
    {
        try { return new() { Json = JsonSerializer.Serialize(value, options) }; }
        catch (Exception e) when (e is NotSupportedException or JsonException or InvalidOperationException)
        {
            Log.Error($"A store can't hold a {value.GetType()}: {e.Message}");
            return null;
        }
    }

    public object? Open(Type type) => JsonSerializer.Deserialize(Json, type, options);
}
