using System.IO.Compression;

namespace Fennow.Toolkit;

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
        // Packed first: a file that is missing must not cost the archive that is there.
        using var packed = new MemoryStream();
        using (var archive = new ZipArchive(packed, ZipArchiveMode.Create))
        {
            Array.ForEach(files, path => archive.CreateEntryFromFile(path, Path.GetFileName(path)));
        }

        new FileInfo(zipFileName).Directory?.Create();
        File.WriteAllBytes(zipFileName, packed.ToArray());
    }
}
