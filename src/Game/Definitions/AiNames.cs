using System.Text.Json;

namespace Fennow.Game.Definitions;

/// <summary>The names of computer players, which no player can take.</summary>
public static class AiNames
{
    public static IReadOnlySet<string> All { get; } = Read();

    /// <summary>Letter for letter: case and blanks count.</summary>
    public static bool IsAiName(string name) => All.Contains(name);

    private static HashSet<string> Read()
    {
        using var file = typeof(AiNames).Assembly.GetManifestResourceStream("definitions/bot-names.json")!;
        using var names = JsonDocument.Parse(file, new JsonDocumentOptions { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true });
        return [.. names.RootElement.EnumerateArray().Select(name => name.GetString()!)];
    }
}
