using System.Text.RegularExpressions;
using Fennow.Engine.Assets;

namespace Fennow.ContentBuilder.Art;

/// <summary>An icon with its tint ("crossed-swords@gold") at the first place where the content names it.</summary>
internal sealed record IconUse(string Name, string File, int Line)
{
    public string Icon => Name[..Name.IndexOf('@')];
    public string Tint => Name[(Name.IndexOf('@') + 1)..];
}

/// <summary>Finds every icon that some content file names, so that a screen uses an icon by just writing it down.</summary>
internal static class IconSearch
{
    public static IReadOnlyCollection<IconUse> Find(string content, IEnumerable<string> tints)
    {
        var pattern = new Regex($@"(?<![\w-])[a-z0-9]+(?:-[a-z0-9]+)*@(?:{string.Join('|', tints)})\b");
        var found = new SortedDictionary<string, IconUse>(StringComparer.Ordinal);
        foreach (var file in Files(content))
        {
            var text = File.ReadAllText(file);
            foreach (var match in pattern.EnumerateMatches(text))
            {
                var name = text.Substring(match.Index, match.Length);
                if (!found.ContainsKey(name))
                {
                    found.Add(name, new IconUse(name, Path.GetRelativePath(content, file), ContentLine.At(text, match.Index)));
                }
            }
        }
        return found.Values;
    }

    private static IEnumerable<string> Files(string content) =>
        new[] { "*.xml", "*.json" }
            .SelectMany(kind => Directory.EnumerateFiles(content, kind, SearchOption.AllDirectories))
            .Where(file => !file.Contains($"{Path.DirectorySeparatorChar}node_modules{Path.DirectorySeparatorChar}"));
}
