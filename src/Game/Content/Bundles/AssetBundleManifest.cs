using System.Text.Json;

namespace Fennow.Game.Content.Bundles;

/// <summary>Lists every bundle of a release. It is the one asset of the manifest bundle.</summary>
public sealed record AssetBundleManifest(IReadOnlyList<AssetBundleManifest.Bundle> Bundles)
{
    public const string EntryName = nameof(AssetBundleManifest) + ".json";

    public static AssetBundleManifest Load(string bundleFile)
    {
        using var bundle = BundleFile.Open(bundleFile);

        // By hand: this is on the way of every start, and the serialiser's first use of a type takes many milliseconds.
        using var document = JsonDocument.Parse(bundle.Read(EntryName) ?? throw new InvalidDataException($"{bundleFile} holds no manifest."));
        List<Bundle> bundles = [];
        foreach (var entry in document.RootElement.GetProperty("bundles").EnumerateArray())
        {
            List<string> dependencies = [];
            foreach (var dependency in entry.GetProperty("dependencies").EnumerateArray())
            {
                dependencies.Add(dependency.ToString());
            }

            bundles.Add(new Bundle(
                entry.GetProperty("name").ToString(), entry.GetProperty("isVariant").GetBoolean(), entry.GetProperty("hash").ToString(), dependencies));
        }

        return new AssetBundleManifest(bundles);
    }

    /// <summary>A bundle's name as paths have it: without its variant.</summary>
    public static string RawNameOf(string name) => name.LastIndexOf('.') is >= 0 and var dot ? name[..dot] : name;

    public static string VariantNameOf(string name) => name.LastIndexOf('.') is >= 0 and var dot ? name[(dot + 1)..] : "";

    public byte[] ToJson() => JsonSerializer.SerializeToUtf8Bytes(this, JsonSerializerOptions.Web);

    /// <param name="Name">A variant's name follows its bundle's after a dot: "cards.hd".</param>
    /// <param name="Hash">Changes with the content.</param>
    /// <param name="Dependencies">Every bundle that this one needs, directly or through others.</param>
    public sealed record Bundle(string Name, bool IsVariant, string Hash, IReadOnlyList<string> Dependencies);
}
