using System.IO.Compression;

namespace Fennow.Game.Core.Toolkit;

/// <summary>Zip archives.</summary>
public static class FileCompress
{
    /// <summary>Overwrites what is there.</summary>
    /// <exception cref="IOException">An entry would lie outside the folder.</exception>
    public static void Unzip(string zipFilePath, string location)
    {
        Directory.CreateDirectory(location);
        ZipFile.ExtractToDirectory(zipFilePath, location, overwriteFiles: true);
    }

    /// <summary>All files lie at the archive's root.</summary>
    public static void Zip(string zipFileName, params string[] files)
    {
        var file = new FileInfo(zipFileName);
        file.Directory?.Create();
        using var archive = new ZipArchive(file.Create(), ZipArchiveMode.Create);
        Array.ForEach(files, path => archive.CreateEntryFromFile(path, Path.GetFileName(path)));
    }
}
