using System.Text.Json;

namespace Fennow.Game.Content.Bundles;

/// <summary>Lists every bundle of a release. It is the one asset of the manifest bundle.</summary>
public sealed record AssetBundleManifest(IReadOnlyList<AssetBundleManifest.Bundle> Bundles)
{
    public const string EntryName = nameof(AssetBundleManifest) + ".json";

    public static AssetBundleManifest Read(byte[] json) =>
        JsonSerializer.Deserialize<AssetBundleManifest>(json, JsonSerializerOptions.Web)
        ?? throw new JsonException("The manifest is empty.");

    public byte[] ToJson() => JsonSerializer.SerializeToUtf8Bytes(this, JsonSerializerOptions.Web);

    /// <param name="Name">A variant's name follows its bundle's after a dot: "cards.hd".</param>
    /// <param name="Hash">Changes with the content.</param>
    /// <param name="Dependencies">Every bundle that this one needs, directly or through others.</param>
    public sealed record Bundle(string Name, bool IsVariant, string Hash, IReadOnlyList<string> Dependencies);
}
