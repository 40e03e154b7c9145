namespace Fennow.Engine.Assets;

/// <summary>A fault in an authored file, told so that whoever reads it can mend it at once.</summary>
/// <param name="File">The file's path inside its content.</param>
/// <param name="Line">Counted from 1.</param>
/// <param name="Place">The field or element, such as <c>effects[2].power</c>.</param>
public sealed record Finding(string File, int Line, string Place, string Problem, string Remedy)
{
    public override string ToString() =>
        $"{File}:{Line}: {(Place.Length > 0 ? Place + ": " : "")}{Problem} {Remedy}".TrimEnd();

    /// <summary>"Write "power"." where one of the known words is meant, otherwise all of them.</summary>
    public static string Suggest(string word, IReadOnlyCollection<string> known)
    {
        if (known.Count == 0)
        {
            return "There is none to choose from.";
        }

        return Nearest(word, known) is { } nearest
            ? $"Write \"{nearest}\"."
            : $"Write one of {string.Join(", ", known.Order(StringComparer.Ordinal))}.";
    }

    /// <summary>Where the known words are too many to list: how to add this one, and the one that may be meant.</summary>
    public static string AddOrCorrect(string word, IEnumerable<string> known, string add) =>
        Nearest(word, known) is { } nearest ? $"{add}, or write \"{nearest}\"." : $"{add}, or name another one.";

    /// <summary>The known word of which this one may be a misspelling; null when none is that close.</summary>
    /// <remarks>Of two that are equally near, that of more equal length: swapped letters are likelier than missing ones.</remarks>
    public static string? Nearest(string word, IEnumerable<string> known) =>
        known.MinBy(other => (Distance(word, other), Math.Abs(word.Length - other.Length))) is { } nearest
        && Distance(word, nearest) <= 1 + (word.Length / 4) ? nearest : null;

    /// <summary>How many letters to add, take out or change.</summary>
    private static int Distance(string from, string to)
    {
        var row = Enumerable.Range(0, to.Length + 1).ToArray();
        for (var i = 1; i <= from.Length; i++)
        {
            var diagonal = row[0];
            row[0] = i;
            for (var j = 1; j <= to.Length; j++)
            {
                var isSame = char.ToLowerInvariant(from[i - 1]) == char.ToLowerInvariant(to[j - 1]);
                (diagonal, row[j]) = (row[j], Math.Min(diagonal + (isSame ? 0 : 1), 1 + Math.Min(row[j], row[j - 1])));
            }
        }

        return row[^1];
    }
}
