using System.Diagnostics.CodeAnalysis;
namespace QuillmoorGames;

/// <summary>Finds texts by their keys in one language at a time.</summary>
public interface ILocalizeHelper
{
    string? ActiveLanguage { get; }
    void Change(string code);
    string Get(string key, string otherwise);
    bool TryGet(string key, [NotNullWhen(true)] out string? text);
}
