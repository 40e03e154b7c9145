/*
 * Builds log texts in two forms: a single bracketed line that accepts null, and one line per
 * element with optional numbers. The multi-line methods turn their input into strings and share
 * one private builder.
 */
using System.Text;

namespace Fennow.Game.Core.Collections;

/// <summary>Sequences as texts for the log.</summary>
public static class EnumerableExtension
{
    /// <summary>
    /// The numbers 1 and 2 give "[{1}, {2}]"; the braces keep elements apart whose own text holds
    /// commas.
    /// </summary>
    public static string Log<T>(this IEnumerable<T>? sequence) =>
        sequence is null ? "[null]" : $"[{string.Join(", ", sequence.Select(element => $"{{{element}}}"))}]";

    public static string Log<TKey, TValue>(this IReadOnlyDictionary<TKey, TValue>? dictionary) =>
        dictionary is null ? "[null]" : $"[{string.Join(", ", dictionary.Select(entry => $"{entry.Key}:{entry.Value}"))}]";

    /// <summary>A line for each element.</summary>
    public static string Print<T>(this IEnumerable<T> sequence, bool showLineNumbers = false) =>
        Lines(sequence.Select(element => $"{element}"), showLineNumbers);

    public static string Print<TKey, TValue>(this IReadOnlyDictionary<TKey, TValue> dictionary, bool showLineNumbers = false) =>
        Lines(dictionary.Select(entry => $"{entry.Key} {entry.Value}"), showLineNumbers);

    /// <summary>Ordered by the elements' texts.</summary>
    public static string PrintSorted<T>(this IEnumerable<T> sequence, bool showLineNumbers = false) =>
        sequence.OrderBy(element => $"{element}").Print(showLineNumbers);

    /// <summary>
    /// Sorts by the key's text, not its value, so key 10 comes before key 2.
    /// </summary>
    public static string PrintSorted<TKey, TValue>(this IReadOnlyDictionary<TKey, TValue> dictionary, bool showLineNumbers = false) =>
        Lines(dictionary.OrderBy(entry => $"{entry.Key}").Select(entry => $"{entry.Key} {entry.Value}"), showLineNumbers);

    private static string Lines(IEnumerable<string> lines, bool showLineNumbers)
    {
        var text = new StringBuilder();
        foreach (var (number, line) in lines.Index())
        {
            // Numbers start at 0 and follow the printed order, thus after any sorting. The last
            // line ends in a line break too, and an empty sequence gives an empty text.
            text.Append(showLineNumbers ? $"{number}\t" : "").Append(line).Append('\n');
        }

        return text.ToString();
    }
}
