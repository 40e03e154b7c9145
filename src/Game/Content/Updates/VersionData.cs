using System.Text.Json;

namespace Fennow.Game.Content.Updates;

/// <summary>Names the files of the content that belongs to one version of the game.</summary>
public sealed class VersionData(string gameVersion, string assetbundleVersion)
{
    public const string FileBaseName = "version_data_{0}";

    /// <summary>In bytes, of all files together: several times what the game has. A player's disk is not a server's to fill.</summary>
    private const long Most = 4L * 1024 * 1024 * 1024;

    private Dictionary<string, string>? checksumByName;

    public string GameVersion { get; } = gameVersion;

    /// <summary>The file name of the manifest bundle.</summary>
    public string AssetbundleVersion { get; } = assetbundleVersion;

    public List<AssetBundleFileInfo> FilesInfo { get; init; } = [];

    public AssetBundleTuple Manifest => new(AssetbundleVersion, "", 0);

    /// <summary>The bundles in their order, and last the manifest.</summary>
    public IEnumerable<AssetBundleTuple> Files =>
        FilesInfo.Select(file => new AssetBundleTuple(file.FileName, file.Checksum, file.FileSize)).Append(Manifest);

    public static string GetFileName(string gameVersion) => string.Format(FileBaseName, gameVersion);

    /// <summary>Throws a <see cref="JsonException"/> on a text that is no version data or names a file outside its folder.</summary>
    public static VersionData Read(string json)
    {
        // By hand: this is on the way of every start, and the serialiser's first use of a type takes many milliseconds.
        using var document = JsonDocument.Parse(json);
        VersionData read;
        try
        {
            var root = document.RootElement;
            read = new VersionData(TextOf(root, "gameVersion"), TextOf(root, "assetbundleVersion"));
            foreach (var file in root.GetProperty("filesInfo").EnumerateArray())
            {
                read.Add(TextOf(file, "assetBundleName"), TextOf(file, "checksum"), file.GetProperty("fileSize").GetInt32());
            }
        }
        catch (Exception error) when (error is KeyNotFoundException or InvalidOperationException or FormatException)
        {
            throw new JsonException("The version data lacks a member.", error);
        }

        if (read.FilesInfo.Exists(static file => file.FileSize < 0) || read.FilesInfo.Sum(static file => (long)file.FileSize) > Most)
        {
            throw new JsonException("The version data names files of an impossible size.");
        }

        return read.Files.FirstOrDefault(file => !StaysInFolder(file.Name)) is { } stray
            ? throw new JsonException($"The version data names \"{stray.Name}\", which is outside the content's folder.")
            : read;
    }

    public string ToJson() => JsonSerializer.Serialize(
        new
        {
            GameVersion,
            AssetbundleVersion,
            FilesInfo = FilesInfo.Select(file => new { file.AssetBundleName, file.Checksum, file.FileSize }),
        },
        JsonSerializerOptions.Web);

    public void Add(string assetBundleName, string checksum, int fileSize) =>
        FilesInfo.Add(new AssetBundleFileInfo(assetBundleName, checksum, fileSize));

    public string GetChecksum(string assetBundleName)
    {
        checksumByName ??= FilesInfo.ToDictionary(file => file.AssetBundleName, file => file.Checksum);
        return checksumByName[assetBundleName];
    }

    private static string TextOf(JsonElement parent, string name) => parent.GetProperty(name).GetString() ?? throw new KeyNotFoundException(name);

    private static bool StaysInFolder(string name) =>
        name.IndexOfAny(['\\', ':', '\0']) < 0 && name.Split('/').All(part => part.Trim('.', ' ').Length > 0);
}
