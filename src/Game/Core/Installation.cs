using Fennow.Engine;

namespace Fennow.Game.Core;

/// <summary>Where the files of the game lie, seen from whichever of its programs runs.</summary>
public static class Installation
{
    /// <summary>The game's version. Its content is packed under this number.</summary>
    public static string Version { get; } = typeof(Installation).Assembly.GetName().Version!.ToString(3);

    /// <summary>The folder that holds the commands, <c>content</c> and <c>artifacts</c>.</summary>
    public static string Root { get; } = FindRoot();

    /// <summary>Screens, definitions and texts as their authors wrote them.</summary>
    public static string AuthoredContent => Path.Combine(Root, "content");

    /// <summary>What the content builder made: atlases, fonts, sounds, bundles.</summary>
    public static string BuiltContent => ContentIn(Root);

    /// <summary>A device that has this version of the game with its content, and nothing else to tell.</summary>
    public static Device Device => new() { ContentFolder = BuiltContent, Version = Version, IsDevelopment = Directory.Exists(AuthoredContent) };

    private static string ContentIn(string root) => Path.Combine(root, "artifacts", "content");

    private static string FindRoot()
    {
        // A game that was published to be handed on has its content beside it, wherever it lies.
        if (Directory.Exists(ContentIn(AppContext.BaseDirectory)))
        {
            return AppContext.BaseDirectory;
        }

        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder is not null; folder = folder.Parent)
        {
            if (folder is { Name: "artifacts", Parent: { } root })
            {
                return root.FullName;
            }
        }

        return AppContext.BaseDirectory;
    }
}
