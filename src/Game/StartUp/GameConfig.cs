/*
 * Holds one content path per configuration, fixed once the object is built. Load fetches it from
 * the platform's assets, and EngineStartUp passes it to SupportModules.Register after the content
 * is initialised and before the modules start. It carries only the paths; the configurations
 * behind them are read elsewhere.
 */
using Fennow.Game.Content;
using Fennow.Game.Core.Modules;

namespace Fennow.Game.StartUp;

/// <summary>Where in the content each support module finds its configuration. Built into the program.</summary>
public sealed class GameConfig
{
    /// <summary>
    /// Required, like the other paths: code that builds a GameConfig has to set them all, so a new
    /// property also needs its value there. With init, no path can be reassigned afterwards.
    /// </summary>
    public required AssetPath AccountModuleConfig { get; init; }

    public required AssetPath AnalyticModuleConfig { get; init; }

    public required AssetPath CampaignModuleConfig { get; init; }

    public required AssetPath CardModuleConfig { get; init; }

    public required AssetPath ChatConfig { get; init; }

    public required AssetPath CheatModuleConfig { get; init; }

    public required AssetPath ChestModuleConfig { get; init; }

    public required AssetPath DailyRewardModuleConfig { get; init; }

    public required AssetPath DatabaseHolderModuleConfig { get; init; }

    public required AssetPath FriendConfig { get; init; }

    public required AssetPath GameBalancingConfig { get; init; }

    public required AssetPath GuildConfig { get; init; }

    public required AssetPath HeroModuleConfig { get; init; }

    public required AssetPath InventoryModuleConfig { get; init; }

    public required AssetPath LoadingTipsModuleConfig { get; init; }

    public required AssetPath MusicModuleConfig { get; init; }

    public required AssetPath NetworkModuleConfig { get; init; }

    public required AssetPath NotificationConfig { get; init; }

    public required AssetPath QuestModuleConfig { get; init; }

    public required AssetPath SceneModuleConfig { get; init; }

    public required AssetPath SfxModuleConfig { get; init; }

    public required AssetPath ShopModuleConfig { get; init; }

    public required AssetPath SocialModuleConfig { get; init; }

    public required AssetPath SoundModuleConfig { get; init; }

    public required AssetPath TextIconModuleConfig { get; init; }

    public required AssetPath TextureModuleConfig { get; init; }

    public required AssetPath TutorialModuleConfig { get; init; }

    public required AssetPath UiModuleConfig { get; init; }

    public required AssetPath UiVisualConfig { get; init; }

    public required AssetPath VfxModuleConfig { get; init; }

    /// <summary>
    /// Looks the asset up by the class's own name, so renaming the class also changes the name that
    /// is asked for. Needs GameEngine.Platform to be set.
    /// </summary>
    public static GameConfig Load() => GameEngine.Platform.Assets.Get<GameConfig>(nameof(GameConfig));
}
