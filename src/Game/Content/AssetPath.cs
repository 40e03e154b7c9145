using System.Text.Json.Serialization;

namespace Fennow.Game.Content;

/// <summary>
/// Files write it as the asset's path below <c>content/</c> without the ending, "screens/framework/PopupPrompt": the first folder
/// is the bundle. Mind the constructor's order: the name comes first, the bundle second.
/// </summary>
[JsonConverter(typeof(AssetPathConverter))]
public sealed record AssetPath(string AssetName, string AssetBundle) : IAssetPath
{
    public static AssetPath Of(string path) =>
        path.Split('/', 2) is [var bundle, var name] ? new AssetPath(name, bundle) : new AssetPath(path, "");

    public override string ToString() => AssetBundle.Length == 0 ? AssetName : $"{AssetBundle}/{AssetName}";
}
