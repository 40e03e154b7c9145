using System.Text.RegularExpressions;
using Fennow.Engine.Assets;

namespace Fennow.Engine.Localisation;

/// <summary>Compares the languages: each term stands in all of them, with the same parameters.</summary>
public static partial class TextCheck
{
    public static IReadOnlyList<Finding> Run(IContentSource source)
    {
        List<Finding> findings = [];
        var languages = Texts.Languages.ToDictionary(static language => language, language => Texts.Read(source, language, findings));
        foreach (var term in languages.Values.SelectMany(static texts => texts.Keys).Distinct().Order(StringComparer.Ordinal))
        {
            var parameters = languages.Values.Where(texts => texts.ContainsKey(term)).Select(texts => ParametersOf(texts[term])).MaxBy(static names => names.Length)!;
            foreach (var (language, texts) in languages)
            {
                if (!texts.TryGetValue(term, out var text))
                {
                    findings.Add(new Finding(Texts.FileOf(language), 1, term, "This text is missing.", "Translate it."));
                }
                else if (ParametersOf(text) != parameters)
                {
                    findings.Add(new Finding(Texts.FileOf(language), 1, term, $"The text \"{text}\" has other parameters than in another language.", $"Use {parameters}."));
                }
            }
        }

        return findings;
    }

    private static string ParametersOf(string text) =>
        string.Join(' ', Parameter().Matches(text).Select(static match => match.Value).Distinct().Order(StringComparer.Ordinal));

    [GeneratedRegex(@"\{\[\w+\]\}")]
    private static partial Regex Parameter();
}
