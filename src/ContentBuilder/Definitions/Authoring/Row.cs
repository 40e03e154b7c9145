using System.Globalization;
using System.Text.RegularExpressions;

namespace Fennow.ContentBuilder.Definitions.Authoring;

/// <summary>A named entry of a file with its templates put in: one definition, or one for each of its levels.</summary>
internal sealed partial record Row(string Name, Node Node)
{
    /// <summary>An object inside the row; an empty one where it is missing.</summary>
    public Node Part(string name) => Node[name] ?? Node.Only();

    /// <summary>The names and nodes of all levels: FireBall01, FireBall02 and so on. Without levels there is one, as it stands.</summary>
    public IEnumerable<(string Name, int Level, Node Node)> Levels(int? count) => count is { } last
        ? Enumerable.Range(1, last).Select(level => ($"{Name}{level:00}", level, AtLevel(Node, level)))
        : [(Name, 0, Node)];

    /// <summary>Puts a text in the place of a word in braces, in all texts of the node. What is wrong with those is the user's fault.</summary>
    public static Node Fill(Node node, string placeholder, string text, Origin user) =>
        node.Content is string written && written.Contains(placeholder, StringComparison.Ordinal)
            ? new Node(user, written.Replace(placeholder, text, StringComparison.Ordinal))
            : node.Map(inner => Fill(inner, placeholder, text, user));

    private static Node AtLevel(Node node, int level) => node.Content switch
    {
        "{level}" => Node.Of(node.Origin, level),
        string text when Growth().Match(text) is { Success: true } growth =>
            Node.Of(node.Origin, Math.Floor(Number(growth.Groups[1]) + (Number(growth.Groups[2]) * (level - 1)) + 0.5m)),
        string text => node with { Content = text.Replace("{level}", $"{level:00}", StringComparison.Ordinal) },
        _ => node.Map(inner => AtLevel(inner, level)),
    };

    // Decimals, because a half must be exactly a half to be rounded up.
    private static decimal Number(Group digits) => decimal.Parse(digits.Value, CultureInfo.InvariantCulture);

    [GeneratedRegex(@"^(-?\d{1,6}) ([+-]\d{1,6}(?:\.\d+)?)/level$")]
    private static partial Regex Growth();
}
