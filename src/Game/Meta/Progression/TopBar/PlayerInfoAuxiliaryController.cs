/*
 * Feeds the top bar from the account, inventory, progression and guild modules.
 * Initialize_Internal subscribes to their updates first and then pushes the present values once,
 * after which each event refreshes only its own part. The two currency fields remember the
 * balances last handed to the view, which gives the next roll its starting point. A level-up takes
 * its own path: a task gathers the reward, waits for a running tutorial to finish and then opens
 * the prompt.
 */
using System.Collections;
using Fennow.Game.Backend.Account;
using Fennow.Game.Core.Lifecycle;
using Fennow.Game.Core.Modules;
using Fennow.Game.Definitions.Balancing;
using Fennow.Game.Meta.Collection;
using Fennow.Game.Meta.Shop;
using Fennow.Game.Meta.Social;
using Fennow.Game.Meta.Social.Clans;
using Fennow.Game.Services.Analytics;
using Fennow.Game.Services.Analytics.Events;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Framework.TopBarLocks;
using Fennow.Game.UI.Framework.Views;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Meta.Progression.TopBar;

/// <summary>Keeps the top bar showing the player's account, and its parts as the locks of other screens want them.</summary>
public sealed class PlayerInfoAuxiliaryController : ScreenController<PlayerInfoAuxiliaryView>
{
    /// <summary>
    /// Balances last passed to the view; both start at 0, which is never rolled from, as the first
    /// update comes without animation.
    /// </summary>
    private int currentSoftCurrency;
    private int currentShardsCurrency;

    /// <summary>What has changed while the bar was away stands there when it comes back.</summary>
    public override void OnReveal() => UpdateCurrencies(animate: false);

    /// <summary>What has changed while the bar came in does not count up either.</summary>
    public override void OnRevealed() => UpdateCurrencies(animate: false);

    protected override IEnumerator Initialize_Internal()
    {
        Subscribe(OnInventoryUpdate, InventoryModule.update);
        Subscribe(OnAccountUpdate, ProgressionModule.update);
        Subscribe(OnLevelUp, ProgressionModule.levelup);
        Subscribe(ShowPlayer, AccountModule.updateAccount);
        Subscribe(ShowPlayer, h => Platform.Texts.LanguageChanged += h, h => Platform.Texts.LanguageChanged -= h);
        this.FollowMembership(ShowPlayer);
        Screen.SettingsButtonClicked += () => UIModule.ShowView(EScreen.SettingsPrompt, EViewLayer.Prompt);
        Screen.GoldAddButtonClicked += OpenGoldShelf;
        Screen.InfoDisplays.ForEach(part => FollowLocks(part.Info));

        UpdateCurrencies(animate: false);
        Screen.SetLevelInfo(fromInit: true);
        ShowPlayer();
        yield break;
    }

    /// <summary>
    /// Subscribes to the state of one part and then applies the present state by hand, because the
    /// event only tells of later changes.
    /// </summary>
    private void FollowLocks(EPlayerInfoDisplay part)
    {
        var locks = GameEngine.Module<IPlayerInfoDisplayModule>();
        Subscribe(Show, locks.OnDisplayStateChangedEvent(part));

        // A prompt may be older than the bar.
        Show(locks.GetDisplayState(part));

        void Show(EPlayerInfoDisplayState state) => Screen.SetDisplayState(part, state);
    }

    private void ShowPlayer()
    {
        var name = GameEngine.Module<IGuide>().PlayerName;
        // Matches only when there is a guild module and it has a current guild; otherwise the
        // title for no clan is shown with an invalid texture, which the view replaces by the one
        // it has.
        if (GameEngine.Module<IGuildModule>() is { CurrentGuild: { } clan } clans)
        {
            Screen.SetPlayerData(name, clan.GuildName, clans.Config.BannerSprite(clan.BannerId));
        }
        else
        {
            Screen.SetPlayerData(name, Platform.Texts["Screens/PlayerInfoAuxiliary/titleNoClan"], TextureId.Invalid);
        }
    }

    private void OnInventoryUpdate()
    {
        // While the bar is away the stored balances stay as they are, and OnReveal catches up
        // without a roll.
        if (UIModule.IsViewRevealed(ScreenType))
        {
            UpdateCurrencies(animate: true);
        }
    }

    private void UpdateCurrencies(bool animate)
    {
        var inventory = GameEngine.Module<IInventoryModule>();
        // The stored balances must be replaced only after both calls: going from 100 to 150, the
        // view needs the old 100 to roll from.
        Screen.SetGoldInfo(currentSoftCurrency, inventory.SoftCurrency, animate);
        Screen.SetShardsInfo(currentShardsCurrency, inventory.HardCurrency, animate);
        (currentSoftCurrency, currentShardsCurrency) = (inventory.SoftCurrency, inventory.HardCurrency);
    }

    private void OnAccountUpdate() => Screen.SetLevelInfo(fromInit: false);

    private void OnLevelUp() => StartTask(AnnounceLevel());

    private IEnumerator AnnounceLevel()
    {
        // Level and reward are fixed before the wait, so the prompt announces the level of this
        // event even if progression moves on during the tutorial. A level without a reward entry
        // gives 0 orbs.
        var progression = GameEngine.Module<IProgressionModule>();
        var reward = GameEngine.Module<IGameBalancingModule>().GetUserRewardForLevel(progression.CurrentLevel);
        var info = new LevelUpPromptControllerInfo(progression.CurrentLevel, reward?.abilityOrbGained ?? 0);
        progression.LevelPopupDisplayed();
        // Looks again each frame, so the prompt does not open on top of a tutorial.
        while (GameEngine.Module<IGuide>().IsTutorialInProgress())
        {
            yield return null;
        }

        UIModule.ShowView(EScreen.LevelUpPrompt, EViewLayer.Prompt, info);
    }

    private void OpenGoldShelf()
    {
        GameEngine.Module<IAnalyticsModule>().TrackEvent(new AnalyticShopAccessEvent(AnalyticShopAccessEvent.EShopAccessType.Currency));
        ShopEntrance.Open(EShopSection.CoinSection);
    }
}
