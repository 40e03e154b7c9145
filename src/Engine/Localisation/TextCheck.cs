/*
 * Reads the texts of each language from one source and reports where a term differs between them.
 * Run takes the union of the terms and measures each language against two yardsticks, a parameter
 * list and a number list, both built as sorted strings so that plain comparison suffices. Faults
 * met while reading the files come first in the same list.
 */
using System.Text.RegularExpressions;
using Fennow.Engine.Assets;

namespace Fennow.Engine.Localisation;

/// <summary>Compares the languages: each term stands in all of them, with the same parameters and the same numbers.</summary>
public static partial class TextCheck
{
    public static IReadOnlyList<Finding> Run(IContentSource source)
    {
        List<Finding> findings = [];
        var languages = Texts.Languages.ToDictionary(static language => language, language => Texts.Read(source, language, findings));
        foreach (var term in languages.Values.SelectMany(static texts => texts.Keys).Distinct().Order(StringComparer.Ordinal))
        {
            // Never empty, since the term came from one of these languages; First and MaxBy below
            // rely on that.
            var given = languages.Where(language => language.Value.ContainsKey(term)).ToDictionary(static language => language.Key, language => language.Value[term]);
            // The longest joined string is the yardstick, so a text that lacks a parameter is the
            // one reported: "{[a]} {[b]}" wins over "{[a]}".
            var parameters = given.Values.Select(static entry => ParametersOf(entry.Text)).MaxBy(static names => names.Length)!;
            var numbers = NumbersOf(given.Values.First().Text);
            foreach (var language in Texts.Languages)
            {
                if (!given.TryGetValue(language, out var entry))
                {
                    var file = Texts.FolderOf(language) + Path.GetFileName(given.Values.First().File);
                    findings.Add(new Finding(file, 1, term, "This text is missing.", "Translate it."));
                }
                else if (ParametersOf(entry.Text) != parameters)
                {
                    findings.Add(new Finding(entry.File, 1, term, $"The text \"{entry.Text}\" has other parameters than in another language.", $"Use {parameters}."));
                }
                else if (NumbersOf(entry.Text) != numbers)
                {
                    findings.Add(new Finding(entry.File, 1, term, $"The text \"{entry.Text}\" names other numbers than \"{given.Values.First().Text}\".", $"Name {numbers}, or change both."));
                }
            }
        }

        return findings;
    }

    /// <summary>
    /// Order and repetition do not count: "{[b]} {[a]} {[b]}" gives "{[a]} {[b]}".
    /// </summary>
    private static string ParametersOf(string text) =>
        string.Join(' ', Parameter().Matches(text).Select(static match => match.Value).Distinct().Order(StringComparer.Ordinal));

    /// <summary>
    /// Repetition counts here, order does not: "2 of 10, then 2" gives "10 2 2", sorted as text.
    /// </summary>
    private static string NumbersOf(string text) =>
        string.Join(' ', Number().Matches(text).Select(static match => match.Value).Order(StringComparer.Ordinal));

    [GeneratedRegex(@"\{\[\w+\]\}")]
    private static partial Regex Parameter();

    /// <summary>What a player reads, so none in a tag or a placeholder.</summary>
    [GeneratedRegex(@"\d+(?![^<]*>)(?![^{]*\})")]
    private static partial Regex Number();
}
