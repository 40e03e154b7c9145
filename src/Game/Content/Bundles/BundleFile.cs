using System.IO.Compression;

namespace Fennow.Game.Content.Bundles;

/// <summary>
/// The form of a bundle: a zip file with an entry for each asset. An entry is named after its asset, with the file
/// extension that tells its kind: "ForfeitPrompt.xml".
/// </summary>
public sealed class BundleFile : IDisposable
{
    // The earliest that the form can express. The same content has to give the same bytes whenever it is packed.
    private static readonly DateTimeOffset noTime = new(1980, 1, 1, 0, 0, 0, TimeSpan.Zero);

    private readonly ZipArchive archive;

    private BundleFile(Stream source) => archive = new ZipArchive(source, ZipArchiveMode.Read);

    public IEnumerable<string> EntryNames => archive.Entries.Select(entry => entry.FullName);

    public static byte[] Pack(IEnumerable<KeyValuePair<string, byte[]>> entries)
    {
        using var packed = new MemoryStream();
        using (var archive = new ZipArchive(packed, ZipArchiveMode.Create))
        {
            foreach (var (name, content) in entries.OrderBy(entry => entry.Key, StringComparer.Ordinal))
            {
                var entry = archive.CreateEntry(name, IsText(name) ? CompressionLevel.Optimal : CompressionLevel.NoCompression);
                entry.LastWriteTime = noTime;
                using var stream = entry.Open();
                stream.Write(content);
            }
        }

        return packed.ToArray();
    }

    /// <summary>The file stays open until the bundle is disposed of.</summary>
    public static BundleFile Open(string path)
    {
        var file = File.OpenRead(path);
        try
        {
            return new BundleFile(file);
        }
        catch
        {
            file.Dispose();
            throw;
        }
    }

    public byte[]? Read(string entryName)
    {
        if (archive.GetEntry(entryName) is not { } entry)
        {
            return null;
        }

        using var stream = entry.Open();
        var content = new byte[entry.Length];
        stream.ReadExactly(content);
        return content;
    }

    public void Dispose() => archive.Dispose();

    /// <summary>Sounds and images gain little, and would cost time at every read.</summary>
    private static bool IsText(string name) => Path.GetExtension(name) is ".json" or ".xml";
}
