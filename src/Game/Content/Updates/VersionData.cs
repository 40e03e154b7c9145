using System.Text.Json;

namespace Fennow.Game.Content.Updates;

/// <summary>Names the files of the content that belongs to one version of the game.</summary>
public sealed class VersionData(string gameVersion, string assetbundleVersion)
{
    public const string FileBaseName = "version_data_{0}";

    private Dictionary<string, string>? checksumByName;

    public string GameVersion { get; } = gameVersion;

    /// <summary>The file name of the manifest bundle.</summary>
    public string AssetbundleVersion { get; } = assetbundleVersion;

    public List<AssetBundleFileInfo> FilesInfo { get; init; } = [];

    public static string GetFileName(string gameVersion) => string.Format(FileBaseName, gameVersion);

    /// <summary>Throws a <see cref="JsonException"/> on a text that is no version data.</summary>
    public static VersionData Read(string json)
    {
        var read = JsonSerializer.Deserialize<VersionData>(json, JsonSerializerOptions.Web);
        return read is { GameVersion: not null, AssetbundleVersion: not null, FilesInfo: not null }
            ? read
            : throw new JsonException("The version data lacks a member.");
    }

    public string ToJson() => JsonSerializer.Serialize(this, JsonSerializerOptions.Web);

    public void Add(string assetBundleName, string checksum, int fileSize) =>
        FilesInfo.Add(new AssetBundleFileInfo(assetBundleName, checksum, fileSize));

    public string GetChecksum(string assetBundleName)
    {
        checksumByName ??= FilesInfo.ToDictionary(file => file.AssetBundleName, file => file.Checksum);
        return checksumByName[assetBundleName];
    }
}
