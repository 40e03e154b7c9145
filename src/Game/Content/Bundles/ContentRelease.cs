using System.Security.Cryptography;
using Fennow.Game.Content.Updates;

namespace Fennow.Game.Content.Bundles;

/// <summary>
/// Writes a release of content into a folder, in the form in which the game reads it there or downloads it:
/// the bundles, the manifest that lists them, and the version data that names their files.
/// </summary>
public sealed class ContentRelease(string folder, string gameVersion)
{
    private readonly List<AssetBundleManifest.Bundle> bundles = [];
    private readonly List<AssetBundleFileInfo> files = [];

    /// <param name="name">May hold folders; a dot only before a variant.</param>
    /// <param name="dependencies">Every bundle that this one needs, directly or through others.</param>
    /// <param name="entries">See <see cref="BundleFile"/>.</param>
    public void Add(string name, IReadOnlyList<string> dependencies, IEnumerable<KeyValuePair<string, byte[]>> entries) =>
        Add(WriteBundle(name, entries), dependencies);

    /// <summary>Takes in a bundle whose file lies in the folder already.</summary>
    public void Add(AssetBundleFileInfo file, IReadOnlyList<string> dependencies)
    {
        files.Add(file);
        bundles.Add(new AssetBundleManifest.Bundle(file.AssetBundleName, file.AssetBundleName.Contains('.'), file.Checksum, dependencies));
    }

    public AssetBundleFileInfo WriteBundle(string name, IEnumerable<KeyValuePair<string, byte[]>> entries)
    {
        var packed = BundleFile.Pack(entries);
        var file = new AssetBundleFileInfo(name, FileIntegrityChecker.GetHash(MD5.HashData(packed)), packed.Length);
        Write(file.FileName, packed);
        return file;
    }

    /// <summary>Writes the manifest and, last, the version data: until then the release does not exist.</summary>
    public VersionData Complete()
    {
        var manifest = new AssetBundleManifest(bundles).ToJson();
        var manifestName = "manifest_" + FileIntegrityChecker.GetHash(MD5.HashData(manifest));
        Write(manifestName, BundleFile.Pack([new(AssetBundleManifest.EntryName, manifest)]));

        var versionData = new VersionData(gameVersion, manifestName) { FilesInfo = files };
        File.WriteAllText(Path.Combine(folder, VersionData.GetFileName(gameVersion)), versionData.ToJson());
        return versionData;
    }

    private void Write(string name, byte[] content)
    {
        var path = Path.Combine(folder, name);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllBytes(path, content);
    }
}
