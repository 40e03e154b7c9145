/*
 * Shows a scene of sample cards with just the two modules registered here, assets and textures,
 * instead of the whole game. Show starts these modules, loads the scene, hands the visual config
 * to its cards and the fixed stats to its grid, and then waits a moment before it ends.
 */
using System.Collections;
using System.Collections.Immutable;
using Fennow.Engine;
using Fennow.Engine.Tasks;
using Fennow.Game.Content;
using Fennow.Game.Content.Textures;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match.Entities;
using Fennow.Game.Meta.Collection.Widgets;
using Fennow.Game.UI.Framework.Visuals;

namespace Fennow.Game.Samples;

/// <summary>Cards of every rarity, time of day, state and size, with abilities and a unit's stats: for whoever changes their look.</summary>
internal static class CardGallery
{
    private const float SecondsToSettle = 0.4f;

    private static readonly ImmutableArray<StatVisualData> stats =
    [
        new() { Stat = ECharacterInfoType.Health, DayValue = 124, NightValue = 110, DayUpgradeValue = 12, NightUpgradeValue = 11, IsMainStat = true },
        new() { Stat = ECharacterInfoType.Damage, DayValue = 8, NightValue = 11, DayUpgradeValue = 2 },
        new() { Stat = ECharacterInfoType.Movement, DayValue = 2, NightValue = 3 },
        new() { Stat = ECharacterInfoType.Range, DayValue = 3, NightValue = 1 },
    ];

    public static IEnumerator Show(Platform platform)
    {
        _ = new GameEngine();
        GameEngine.Register<IAssetBundleModule>(ShippedContent.Open());
        GameEngine.Register<ITextureModule>(new TextureModule(AssetPath.Of("config/TextureModuleConfig")));
        // The list of modules is copied at this point, so a module must be registered above to be
        // started. The scene is loaded once this is done.
        yield return new ModuleInitilization([.. GameEngine.Modules]).Execute();

        platform.Scenes.Load("screens/samples/cards/Cards");
        var visuals = platform.Assets.Get<UIVisualConfig>("config/UIVisualConfig");
        platform.Scenes.FindAll<SampleCard>().ForEach(card => card.Show(visuals));
        // Single throws unless the scene has exactly one grid.
        platform.Scenes.FindAll<HeroStatsGrid>().Single().SetStatsData(stats);
        yield return new WaitForSeconds(SecondsToSettle);
    }
}
