/*
 * Creates the game's long-lived modules one after another and files them with the GameEngine under
 * their interfaces, through which other code fetches them with GameEngine.Module. Most
 * constructors receive their own section of the GameConfig, passed on without a check, so a
 * missing section first shows in the module that gets it. Nothing is started or awaited here; the
 * method only constructs and registers. It has to run before code that asks for one of these
 * interfaces, such as the tutorial hints, which use the analytics, account, database, setting and
 * UI modules.
 */
using Fennow.Game.Backend;
using Fennow.Game.Backend.Account;
using Fennow.Game.Backend.SignIn;
using Fennow.Game.Content.Pools;
using Fennow.Game.Content.Textures;
using Fennow.Game.Core.Lifecycle;
using Fennow.Game.Core.Modules;
using Fennow.Game.Core.Saving;
using Fennow.Game.Core.Scenes;
using Fennow.Game.Definitions;
using Fennow.Game.Definitions.Balancing;
using Fennow.Game.Diagnostics.Cheats;
using Fennow.Game.Match.Flow;
using Fennow.Game.Meta.Collection;
using Fennow.Game.Meta.Collection.Abilities;
using Fennow.Game.Meta.Collection.Cards;
using Fennow.Game.Meta.Collection.Heroes;
using Fennow.Game.Meta.Collection.Loadouts;
using Fennow.Game.Meta.Progression;
using Fennow.Game.Meta.Progression.Campaign;
using Fennow.Game.Meta.Progression.Chests;
using Fennow.Game.Meta.Progression.DailyRewards;
using Fennow.Game.Meta.Progression.Events;
using Fennow.Game.Meta.Progression.Loot;
using Fennow.Game.Meta.Progression.Quests;
using Fennow.Game.Meta.Shop;
using Fennow.Game.Meta.Social.Chat;
using Fennow.Game.Meta.Social.Clans;
using Fennow.Game.Meta.Social.Friends;
using Fennow.Game.Meta.Social.Notices;
using Fennow.Game.Presentation.Effects;
using Fennow.Game.Presentation.HeroStage;
using Fennow.Game.Presentation.Music;
using Fennow.Game.Presentation.Sound;
using Fennow.Game.Services.Analytics;
using Fennow.Game.Services.Notifications;
using Fennow.Game.Services.Settings;
using Fennow.Game.Services.Support;
using Fennow.Game.Tutorial;
using Fennow.Game.Tutorial.Narrative;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Loading;
using Fennow.Game.UI.Framework.Processing;
using Fennow.Game.UI.Framework.Texts;
using Fennow.Game.UI.Framework.TopBarLocks;

namespace Fennow.Game.StartUp;

/// <summary>
/// The modules that live as long as the game, in the order of their creation. The order in which they start follows
/// from the dependencies that their constructors name.
/// </summary>
internal static class SupportModules
{
    /// <summary>The content module has to be registered already: every constructor asks for it.</summary>
    public static void Register(GameConfig config, SignInClients signInClients)
    {
        // First, so that every other module comes to depend on it.
        GameEngine.Register<IAnalyticsModule>(new AnalyticsModule(config.AnalyticModuleConfig));
        // The constructors run in the order of these lines, since a module is built before its
        // Register call is made and before the next line is reached. A module from further down
        // therefore does not exist yet while a constructor above it runs; keep that in mind when
        // moving a line.
        GameEngine.Register<ICheatModule>(new CheatModule(config.CheatModuleConfig));
        // The type argument is written out on purpose: left to inference it would be the concrete
        // class, and the module would no longer be filed under the interface that callers ask for.
        GameEngine.Register<IAppStateListenerModule>(new AppStateListenerModule());
        GameEngine.Register<ITextureModule>(new TextureModule(config.TextureModuleConfig));
        GameEngine.Register<ISaveModule>(new SaveModule());
        GameEngine.Register<INotificationModule>(new NotificationModule(config.NotificationConfig));
        GameEngine.Register<INetworkModule>(new NetworkModule(config.NetworkModuleConfig));
        // Takes two sections of the configuration. The tutorial hints open and close their prompt
        // through this interface.
        GameEngine.Register<IUIModule>(new UIModule(config.UiModuleConfig, config.UiVisualConfig));
        GameEngine.Register<ISceneModule>(new SceneModule(config.SceneModuleConfig));
        GameEngine.Register<IAppTransitionModule>(new AppTransitionModule());
        // Holds the spell definitions that BaseTutorialHint looks up by a card's spellId to find
        // out whether the card can be cast.
        GameEngine.Register<IDatabasesModule>(new DatabasesModule(config.DatabaseHolderModuleConfig));
        // Besides its configuration it needs the sign-in clients, which the caller supplies, as
        // they are not part of GameConfig.
        GameEngine.Register<ISocialModule>(new SocialModule(config.SocialModuleConfig, signInClients));
        // TutorialHintModule compares this module's GameCurrentTier with its own configuration to
        // decide whether hints are enabled.
        GameEngine.Register<IAccountModule>(new AccountModule(config.AccountModuleConfig));
        GameEngine.Register<IChatModule>(new ChatModule(config.ChatConfig));
        GameEngine.Register<IMenuNotificationModule>(new MenuNotificationModule());
        GameEngine.Register<IInventoryModule>(new InventoryModule(config.InventoryModuleConfig));
        GameEngine.Register<IProgressionModule>(new ProgressionModule());
        GameEngine.Register<IAbilityOrbModule>(new AbilityOrbModule());
        GameEngine.Register<ICardModule>(new CardModule(config.CardModuleConfig));
        GameEngine.Register<IQuestModule>(new QuestModule(config.QuestModuleConfig));
        GameEngine.Register<IChestModule>(new ChestModule(config.ChestModuleConfig));
        GameEngine.Register<IDeckModule>(new DeckModule());
        GameEngine.Register<IHeroModule>(new HeroModule(config.HeroModuleConfig));
        GameEngine.Register<IAbilityModule>(new AbilityModule());
        GameEngine.Register<IHirelingModule>(new HirelingModule());
        GameEngine.Register<IPresetModule>(new PresetModule());
        GameEngine.Register<IFriendModule>(new FriendModule(config.FriendConfig));
        GameEngine.Register<IGuildModule>(new GuildModule(config.GuildConfig));
        GameEngine.Register<IEventModule>(new EventModule());
        GameEngine.Register<ICampaignModule>(new CampaignModule(config.CampaignModuleConfig));
        GameEngine.Register<IDailyRewardModule>(new DailyRewardModule(config.DailyRewardModuleConfig));
        GameEngine.Register<IGameBalancingModule>(new GameBalancingModule(config.GameBalancingConfig));
        GameEngine.Register<IPoolModule>(new PoolModule());
        GameEngine.Register<IVfxModule>(new VfxModule(config.VfxModuleConfig));
        GameEngine.Register<ISoundModule>(new SoundModule(config.SoundModuleConfig));
        GameEngine.Register<ISfxModule>(new SfxModule(config.SfxModuleConfig));
        // Its HintsSetting is the player's part in that decision: both have to agree before a
        // battle gets hints.
        GameEngine.Register<ISettingModule>(new SettingModule());
        GameEngine.Register<IHelpshiftModule>(new HelpshiftModule());
        GameEngine.Register<IShopModule>(new ShopModule(config.ShopModuleConfig));
        GameEngine.Register<INarrativeModule>(new NarrativeModule());
        GameEngine.Register<IUIModelRendererModule>(new UIModelRendererModule());
        GameEngine.Register<ITextIconModule>(new TextIconModule(config.TextIconModuleConfig));
        // Kept in a local because the same object is registered three times below. A new
        // TutorialModule for each interface would give callers separate objects, and what one of
        // them remembers would be unknown to the others.
        var tutorial = new TutorialModule(config.TutorialModuleConfig);
        GameEngine.Register<ITutorialModule>(tutorial);
        // The same object under a narrower interface, so that a caller can depend on this role
        // without knowing the whole tutorial module.
        GameEngine.Register<IBattleGuide>(tutorial);
        GameEngine.Register<IGuide>(tutorial);
        GameEngine.Register<IProcessingModule>(new ProcessingModule());
        GameEngine.Register<ILoadingTipsModule>(new LoadingTipsModule(config.LoadingTipsModuleConfig));
        GameEngine.Register<IPlayerInfoDisplayModule>(new PlayerInfoDisplayModule());
        GameEngine.Register<IMusicModule>(new MusicModule(config.MusicModuleConfig));
        // A module added after this line is constructed when all those above are registered, so
        // its constructor may rely on their being there.
        GameEngine.Register<IOpenLootFlowModule>(new OpenLootFlowModule());
    }
}
