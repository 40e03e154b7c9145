/*
 * Lists and reads the files below one folder, by paths relative to it with forward slashes.
 * Nothing is kept, so each call sees the disk as it is then.
 */
using System.IO.Enumeration;

namespace Fennow.Engine.Assets;

/// <summary>Files of a folder, for development and for the content check.</summary>
public sealed class FolderSource(string folder) : IContentSource
{
    public IEnumerable<string> Paths => Directory.Exists(folder) ? Enumerate().Order(StringComparer.Ordinal) : [];

    /// <summary>
    /// Walks only the inner folder and puts its name back in front, which is why it has to end with
    /// a slash.
    /// </summary>
    public IEnumerable<string> PathsIn(string inner) => new FolderSource(Path.Combine(folder, inner)).Paths.Select(path => inner + path);

    public byte[]? Read(string path)
    {
        var file = Path.GetFullPath(Path.Combine(folder, path));
        // The full path has ".." resolved already. The added separator keeps a sibling such as
        // "content2" from passing as part of "content".
        var isInside = file.StartsWith(Path.GetFullPath(folder) + Path.DirectorySeparatorChar, StringComparison.Ordinal);
        return isInside && File.Exists(file) ? File.ReadAllBytes(file) : null;
    }

    private FileSystemEnumerable<string> Enumerate() =>
        new(folder, (ref file) => Path.GetRelativePath(folder, file.ToFullPath()).Replace('\\', '/'), new EnumerationOptions { RecurseSubdirectories = true })
        {
            ShouldIncludePredicate = static (ref file) => !file.IsDirectory,
            // Installed art is thousands of files that nobody asks for by path.
            ShouldRecursePredicate = static (ref directory) => directory.FileName is not "node_modules",
        };
}
