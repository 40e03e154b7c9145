using System.Text.RegularExpressions;

namespace Fennow.Server.Chat;

/// <summary>Puts a star in the place of each listed word, whatever its case. Parts of longer words stay, as does everything else.</summary>
public sealed partial class WordFilter(IEnumerable<string> words)
{
    private readonly HashSet<string> listed = new(words, StringComparer.OrdinalIgnoreCase);

    public static bool IsWord(string text) => Word().Match(text) is { Success: true } word && word.Length == text.Length;

    public string Apply(string text) => Word().Replace(text, word => listed.Contains(word.Value) ? "*" : word.Value);

    public bool Passes(string text) => Apply(text) == text;

    [GeneratedRegex(@"[\p{L}\p{M}]+")]
    private static partial Regex Word();
}
