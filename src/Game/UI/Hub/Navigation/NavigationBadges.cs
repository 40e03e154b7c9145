/*
 * Counts what waits behind the shop, quest, deck and clan tabs and writes the numbers to the
 * view's badges. The constructor only subscribes, so Show has to be called once for the first
 * numbers; after that the events call the same update methods. Each update counts afresh from the
 * modules, so repeated events do no harm to the totals.
 */
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Collection;
using Fennow.Game.Meta.Collection.Cards;
using Fennow.Game.Meta.Progression.Quests;
using Fennow.Game.Meta.Shop;
using Fennow.Game.Meta.Social;
using Fennow.Game.Meta.Social.Clans;
using Fennow.Game.Meta.Social.Friends;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Protocol.Match;

namespace Fennow.Game.UI.Hub.Navigation;

/// <summary>Keeps the numbers on the tabs true as long as the bar exists: how many things wait for the player behind each.</summary>
internal sealed class NavigationBadges
{
    private readonly NavigationAuxiliaryView screen;
    private readonly IUIModule uiModule;
    private readonly ICardModule cardModule = GameEngine.Module<ICardModule>();
    private readonly IShopModule shopModule = GameEngine.Module<IShopModule>();
    private readonly IQuestModule questModule = GameEngine.Module<IQuestModule>();
    private readonly IGuildModule guildModule = GameEngine.Module<IGuildModule>();
    private readonly IFriendModule friendModule = GameEngine.Module<IFriendModule>();

    public NavigationBadges(NavigationAuxiliaryView screen, IUIModule uiModule)
    {
        (this.screen, this.uiModule) = (screen, uiModule);
        screen.Subscribe(UpdateShopNotification, ShopModule.dealyDealUpdated);
        screen.Subscribe(UpdateDeckNotification, InventoryModule.update);
        screen.Subscribe(UpdateDeckNotification, CardModule.onCardUpdate);
        screen.Subscribe(UpdateQuestNotification, questModule.QuestUpdated);
        // Clan applicants and friend requests share one badge, so news of either leads to the same
        // recount.
        screen.FollowMembership(UpdateClanNotification);
        screen.FollowRequests(UpdateClanNotification);
    }

    public void Show()
    {
        UpdateShopNotification();
        UpdateQuestNotification();
        UpdateDeckNotification();
        UpdateClanNotification();
    }

    /// <summary>
    /// Counts deals, not pieces: remaining quantities of 2, 0 and 1 show as 2. Clearing
    /// IsNewlyUpdated changes the shop module itself, so the badge stays at 0 after the player
    /// leaves the shop, until the flag is set again.
    /// </summary>
    private void UpdateShopNotification()
    {
        // Deals that arrive while the player is in the shop are no news.
        if (uiModule.IsViewLoaded(EScreen.ShopScreen) && shopModule.IsNewlyUpdated)
        {
            shopModule.IsNewlyUpdated = false;
        }

        screen.ShopNotification.Show(shopModule.IsNewlyUpdated ? shopModule.DailyDeals.Count(static deal => deal.remainingQuantity > 0) : 0);
    }

    private void UpdateQuestNotification() =>
        screen.QuestNotification.Show(questModule.ActiveQuests.Count(questModule.IsReadyToClaim));

    /// <summary>
    /// Adds the upgrades of both spell types, so 3 and 1 show as "4". A total of zero is passed as
    /// empty text instead of "0".
    /// </summary>
    private void UpdateDeckNotification()
    {
        var upgrades = cardModule.GetCardsToUpgradeCount(ESpellType.Card) + cardModule.GetCardsToUpgradeCount(ESpellType.Minion);
        screen.SetDeckNotificationText(upgrades > 0 ? $"{upgrades}" : "");
    }

    private void UpdateClanNotification() =>
        screen.ClanNotification.Show(guildModule.ApplicantsToAnswer() + friendModule.PendingFriendRequests.Count);
}
