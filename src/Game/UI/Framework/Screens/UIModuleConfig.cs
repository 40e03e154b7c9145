using Fennow.Engine.Assets;

namespace Fennow.Game.UI.Framework.Screens;

/// <summary>The screens that there are: those that it names itself, and those that the subjects list.</summary>
public sealed class UIModuleConfig
{
    private const string ListFile = "/screens.json";

    public Dictionary<EScreen, ScreenConfig> ScreenConfigDictionary { get; set; } = [];

    /// <summary>Every file <c>screens.json</c> below this folder lists the screens of one subject.</summary>
    public string? ScreenFolder { get; set; }

    public IEnumerable<string> ListFiles(AssetStore assets) =>
        ScreenFolder is null ? [] : assets.PathsIn(ScreenFolder).Where(static file => file.EndsWith(ListFile, StringComparison.Ordinal));

    public IEnumerable<KeyValuePair<EScreen, ScreenConfig>> AllScreens(AssetStore assets) => ScreenConfigDictionary.Concat(
        ListFiles(assets).SelectMany(
            file => assets.Get<Dictionary<EScreen, ScreenConfig>>(Path.ChangeExtension(file, null)),
            static (file, entry) => KeyValuePair.Create(entry.Key, entry.Value.Of(entry.Key, file))));
}
