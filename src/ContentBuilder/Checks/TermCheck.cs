using System.Text.RegularExpressions;
using Fennow.Engine;
using Fennow.Engine.Assets;

namespace Fennow.ContentBuilder.Checks;

/// <summary>
/// Compares the terms that code and module configurations name with the index of all texts; templates are compared by
/// their own check. A term is what is looked up in the texts, and any quoted path in a group that the texts have.
/// </summary>
public static partial class TermCheck
{
    /// <param name="files">Their names and what they hold.</param>
    public static IEnumerable<Finding> Run(Platform platform, IEnumerable<(string Name, string Text)> files)
    {
        var index = platform.Texts.Terms.ToHashSet();
        var groups = index.Select(GroupOf).ToHashSet();
        foreach (var (name, text) in files)
        {
            foreach (Match quoted in QuotedPath().Matches(text))
            {
                var term = quoted.Groups["term"].Value;
                var isKnown = quoted.Groups["continued"].Success || term.EndsWith('/')
                    ? index.Any(known => known.StartsWith(term, StringComparison.Ordinal))
                    : index.Contains(term);
                if (!isKnown && (quoted.Groups["lookup"].Success || groups.Contains(GroupOf(term))))
                {
                    yield return new Finding(name, ContentLine.At(text, quoted.Index), term, "There is no such text.", "Add it to texts/, in every language.");
                }
            }
        }
    }

    private static string GroupOf(string term) => term.Split('/')[0];

    /// <summary>Of a term that is put together, with a plus or in braces, only the beginning can be compared.</summary>
    [GeneratedRegex("""(?<lookup>[Tt]exts(\[|\.Get\()\$?)?"(?<term>\w+/[\w/]*)((?<continued>\{|"\s*\+)|")""")]
    private static partial Regex QuotedPath();
}
