/*
 * Deals tips out like cards: each call draws a random entry from a pool, removes it and returns
 * its text.
 */
using System.Collections;
using Fennow.Game.Content;
using Fennow.Game.Core.Modules;

namespace Fennow.Game.UI.Framework.Loading;

/// <inheritdoc cref="ILoadingTipsModule"/>
public sealed class LoadingTipsModule(AssetPath moduleConfigPath) : BaseModule(moduleConfigPath), ILoadingTipsModule
{
    private readonly List<string> availablesTips = [];
    /// <summary>
    /// Until the config is loaded this one has no tips, so a call gets the warning and an empty
    /// string.
    /// </summary>
    private LoadingTipsModuleConfig config = new();

    public override string Id => nameof(ILoadingTipsModule);

    public override long InitTimeout => -1;

    public string GetNextRandomTip()
    {
        var platform = GameEngine.Platform;
        if (config.TipsLocId.Count == 0)
        {
            platform.Log.Warning("LoadingTipsModule: There is no tips in the config");
            return "";
        }

        if (availablesTips.Count == 0)
        {
            // With three tips the fourth call refills the pool, so the last tip of one round can
            // come first in the next.
            availablesTips.AddRange(config.TipsLocId);
        }

        var index = platform.CosmeticRandom.Next(availablesTips.Count);
        var term = availablesTips[index];
        availablesTips.RemoveAt(index);
        return platform.Texts[term];
    }

    protected override IEnumerator Initialize_Internal() => LoadConfig<LoadingTipsModuleConfig>(asset => config = asset);
}
