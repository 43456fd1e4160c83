using System.Diagnostics.CodeAnalysis;
namespace Brindle;

/// <summary>For types whose Parse says what is wrong with a text.</summary>
static class Try
{
    public static bool Parse<T>([NotNullWhen(true)] string? text, [MaybeNullWhen(false)] out T value) where T : IParsable<T>
    {
        value = default;
        if (text == null) return false;
        try { value = T.Parse(text, null); }
        catch (FormatException) { return false; }
        return true;
    }
}
