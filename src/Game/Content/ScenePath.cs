/*
 * Leaves parsing and writing to AssetPath, with the scene name in place of the asset name, so a
 * change to that format reaches scene paths too.
 */
using System.Text.Json.Serialization;

namespace Fennow.Game.Content;

/// <summary>Written and built like an <see cref="AssetPath"/>.</summary>
[JsonConverter(typeof(ScenePathConverter))]
public sealed record ScenePath(string SceneName, string AssetBundle) : IScenePath
{
    public static ScenePath Of(string path)
    {
        var (name, bundle) = AssetPath.Of(path);
        return new ScenePath(name, bundle);
    }

    public override string ToString() => new AssetPath(SceneName, AssetBundle).ToString();
}
