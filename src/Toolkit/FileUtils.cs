using Fennow.Engine;

namespace Fennow.Toolkit;

/// <summary>Files and folders. Texts are UTF-8.</summary>
public static class FileUtils
{
    /// <summary>The destination stays when the source is missing, or is the same file.</summary>
    public static void MoveFileWithOverride(string ori, string dest) => Replace(ori, dest, File.Move);

    /// <inheritdoc cref="MoveFileWithOverride"/>
    public static void CopyFileWithOverride(string ori, string dest) => Replace(ori, dest, File.Copy);

    /// <summary>The way from one path to another, both with "/" between their parts.</summary>
    /// <param name="canChangePath">A folder on another root is copied to <paramref name="changeTo"/> below the first path.</param>
    public static string RelativePath(string absPath, string relTo, bool canChangePath = false, string changeTo = "")
    {
        var (from, to) = (absPath.Split('/'), relTo.Split('/'));
        var shared = from.Zip(to).TakeWhile(static pair => pair.First == pair.Second).Count();
        if (shared > 0)
        {
            var up = from[shared..].Where(static part => part.Length > 0).Select(static _ => "..");
            return string.Join('/', [.. up, .. to[Math.Min(shared, to.Length - 1)..]]);
        }

        if (!canChangePath)
        {
            Platform.Current.Log.Warning("Path not on same root, using second path as absolute...");
            return relTo;
        }

        Platform.Current.Log.Warning("Path not on same root, moving it to destination folder...");
        var copy = $"{absPath.TrimEnd('/')}/{changeTo}{to[^1].Trim()}";
        DirectoryCopy(relTo, copy, [".meta"]);
        return RelativePath(absPath, copy);
    }

    /// <param name="ignoreContain">A file whose name holds one of these is left out.</param>
    public static void DirectoryCopy(string sourceDirName, string destDirName, string[]? ignoreContain = null) =>
        Copy(new DirectoryInfo(sourceDirName), destDirName, ignoreContain ?? [], Path.TrimEndingDirectorySeparator(Path.GetFullPath(destDirName)));

    /// <summary>Read-only files go too. Of a link only the link goes.</summary>
    public static void DeleteDirectoryWithPermissions(string targetDir) => Delete(new DirectoryInfo(Path.TrimEndingDirectorySeparator(targetDir)));

    /// <returns>The name of the nearest folder above the path that holds the text.</returns>
    public static string? FindDirectoryInPath(string? path, string contains)
    {
        for (var folder = Path.GetDirectoryName(path); !string.IsNullOrEmpty(folder); folder = Path.GetDirectoryName(folder))
        {
            if (Path.GetFileName(folder) is var name && name.Contains(contains, StringComparison.Ordinal))
            {
                return name;
            }
        }

        return null;
    }

    public static string FileToText(string path) => File.ReadAllText(path);

    /// <summary>A carriage return stays at the end of its line.</summary>
    public static string[] FileToLines(string path) => FileToText(path).Split('\n');

    public static void TextToFile(string path, string text, bool append = false) =>
        BytesToFile(path, ConversionUtils.ToByteFromUTF8(text), append ? FileMode.Append : FileMode.Create);

    public static void BytesToFile(string path, byte[] bytes, FileMode fileMode)
    {
        using var file = File.Open(path, fileMode, FileAccess.Write, FileShare.None);
        file.Write(bytes);
    }

    public static void ReplaceInFile(string path, string toReplace, string toReplaceWith) =>
        TextToFile(path, FileToText(path).Replace(toReplace, toReplaceWith, StringComparison.Ordinal));

    private static void Replace(string source, string destination, Action<string, string, bool> transfer)
    {
        if (!File.Exists(source) || FileBehind(source) != FileBehind(destination))
        {
            transfer(source, destination, true);
        }
    }

    /// <summary>A link that is moved over its own target would leave nothing but itself.</summary>
    private static string FileBehind(string path) =>
        (File.Exists(path) ? File.ResolveLinkTarget(Path.GetFullPath(path), returnFinalTarget: true)?.FullName : null) ?? Path.GetFullPath(path);

    /// <param name="wholeCopy">Is left out where it lies inside the source, or the copying would never end.</param>
    private static void Copy(DirectoryInfo source, string destination, string[] ignored, string wholeCopy)
    {
        var entries = source.GetFileSystemInfos();
        Directory.CreateDirectory(destination);
        foreach (var entry in entries.Where(entry => entry.FullName != wholeCopy))
        {
            var copy = Path.Combine(destination, entry.Name);
            if (entry is DirectoryInfo folder)
            {
                Copy(folder, copy, ignored, wholeCopy);
            }
            else if (!ignored.Any(entry.Name.Contains))
            {
                File.Copy(entry.FullName, copy, overwrite: true);
            }
        }
    }

    private static void Delete(FileSystemInfo entry)
    {
        if (entry.LinkTarget is null)
        {
            entry.Attributes = FileAttributes.Normal;
            Array.ForEach((entry as DirectoryInfo)?.GetFileSystemInfos() ?? [], Delete);
        }

        entry.Delete();
    }
}
