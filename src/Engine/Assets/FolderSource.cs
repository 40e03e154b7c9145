namespace Fennow.Engine.Assets;

/// <summary>Files of a folder, for development and for the content check.</summary>
public sealed class FolderSource(string folder) : IContentSource
{
    public IEnumerable<string> Paths => Directory.Exists(folder)
        ? Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories)
            .Select(file => Path.GetRelativePath(folder, file).Replace('\\', '/'))
            .Where(static path => !path.Contains("node_modules/", StringComparison.Ordinal))
            .Order(StringComparer.Ordinal)
        : [];

    public byte[]? Read(string path)
    {
        var file = Path.GetFullPath(Path.Combine(folder, path));
        var isInside = file.StartsWith(Path.GetFullPath(folder) + Path.DirectorySeparatorChar, StringComparison.Ordinal);
        return isInside && File.Exists(file) ? File.ReadAllBytes(file) : null;
    }
}
