using Fennow.Engine.Assets;

namespace Fennow.ContentBuilder.Checks;

/// <summary>The rendered sounds under the paths that they have in the game; the authored content holds only their recipes.</summary>
internal sealed class BuiltSounds(string output) : IContentSource
{
    private const string Folder = "sounds/";

    private readonly FolderSource sounds = new(Path.Combine(output, "sounds"));

    public IEnumerable<string> Paths => sounds.Paths.Select(path => Folder + path);

    public byte[]? Read(string path) => path.StartsWith(Folder, StringComparison.Ordinal) ? sounds.Read(path[Folder.Length..]) : null;
}
