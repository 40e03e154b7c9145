using static Fennow.Protocol.Backend.ERestServiceType;

namespace Fennow.Protocol.Backend;

/// <summary>
/// Every request to the services. Each call gives a new <see cref="WebCallInfo"/>, whose parameters are then filled in;
/// the services map their answers by the same table.
/// </summary>
public static class WebServiceURL
{
    public static WebCallInfo UserAgent => new(RootPath.Versions);

    public static WebCallInfo GetAccountsFull => new(account, "/account/all");
    public static WebCallInfo GetAccountFormat => new(account, "/account/{0}/{1}");
    public static WebCallInfo LinkAccountFormat => new(account, "/account/link/{0}?accessToken={1}");
    public static WebCallInfo SetUsername => new(account, "/account/username");
    public static WebCallInfo GetAccountStatsFormat => new(account, "/account/{0}/stats");
    public static WebCallInfo GetTutorialStep => new(account, "/onboarding");
    public static WebCallInfo SetTutorialStep => new(account, "/onboarding/update");
    public static WebCallInfo HeroesFull => new(account, "/heroes");
    public static WebCallInfo PresetFull => new(account, "/presets");
    public static WebCallInfo SelectPreset => new(account, "/presets/{0}/select");
    public static WebCallInfo FriendsFull => new(account, "/friends");
    public static WebCallInfo FriendRequest => new(account, "/friends/pending");
    public static WebCallInfo UpdateFriend => new(account, "/friends/update");
    public static WebCallInfo GuildConfig => new(account, "/guild/config");
    public static WebCallInfo GuildSearch => new(account, "/guild/search");
    public static WebCallInfo GuildStatus => new(account, "/guild/status");
    public static WebCallInfo GuildFull => new(account, "/guild");
    public static WebCallInfo GuildJoin => new(account, "/guild/join");
    public static WebCallInfo GuildQuit => new(account, "/guild/quit");
    public static WebCallInfo GuildApplication => new(account, "/guild/application");
    public static WebCallInfo GuildUpdateUser => new(account, "/guild/user");
    public static WebCallInfo GuildTradeFormat => new(account, "/guild/trade/{0}");
    public static WebCallInfo GuildGiveFormat => new(account, "/guild/give/{0}/quantity/{1}");
    public static WebCallInfo GuildTradeTimeout => new(account, "/guild/trade/timeout");
    public static WebCallInfo GuildMemberLeaderboardFormat => new(account, "/guild/leaderboard/{0}/page/{1}/size/{2}");
    public static WebCallInfo GuildLeaderboardFormat => new(account, "/guild/leaderboard/page/{0}/size/{1}");
    public static WebCallInfo GuildHistory => new(account, "/guild/events");
    public static WebCallInfo GuildTradeHistory => new(account, "/guild/trade/events");
    public static WebCallInfo GuildChest => new(account, "/guild/chest");
    public static WebCallInfo GuildOpenChest => new(account, "/guild/open/chest");

    public static WebCallInfo InventoryFull => new(inventory, "/inventory");
    public static WebCallInfo CardFull => new(inventory, "/cards");
    public static WebCallInfo UpdateCardFormat => new(inventory, "/inventory/card/{0}/level");
    public static WebCallInfo GetChest => new(inventory, "/chest/status");
    public static WebCallInfo OpenChestFormat => new(inventory, "/chest/{0}/open");
    public static WebCallInfo StartChestFormat => new(inventory, "/chest/{0}/start");
    public static WebCallInfo UnlockChestFormat => new(inventory, "/chest/{0}/unlock");
    public static WebCallInfo SkinsFull => new(inventory, "/skins");
    public static WebCallInfo ChestsStatsFull => new(inventory, "/chest/stats");
    public static WebCallInfo GetDailyRewards => new(inventory, "/dailyrewards");
    public static WebCallInfo PostDailyRewardsClaimFormat => new(inventory, "/dailyrewards/claim/{0}");
    public static WebCallInfo PostDailyRewardsClaimVipFormat => new(inventory, "/dailyrewards/claim/vip/{0}");

    public static WebCallInfo TiersFull => new(game, "/game/tiers");
    public static WebCallInfo GetUserTromphies => new(game, "/stats/trophies");
    public static WebCallInfo BalancingMatchmaking => new(game, "/matchmaking");
    public static WebCallInfo GetLastEndOfGame => new(game, "/game/match/{0}/lastendofgameplayerupdate");
    public static WebCallInfo GetCurrentCampaignStage => new(game, "/game/campaign/currentstage");
    public static WebCallInfo GetCampaignChapterStages => new(game, "/game/campaign/chapterstages/{0}");
    public static WebCallInfo News => new(game, "/game/news");
    public static WebCallInfo DoubleCoinConfig => new(game, "/game/doublecoins/config");

    public static WebCallInfo BalancingStampFull => new(progression, "/progression/balancing/modification");
    public static WebCallInfo BalancingChartsFull => new(progression, "/progression/charts");
    public static WebCallInfo BalancingRewardsFull => new(progression, "/progression/rewards");
    public static WebCallInfo ChestConfigFull => new(progression, "/progression/chests/config");
    public static WebCallInfo BalancingOrbCost => new(progression, "/abilities/costs");
    public static WebCallInfo PlayerProgressionFullFormat => new(progression, "/progression/{0}/progression");
    public static WebCallInfo GetOrbsFormat => new(progression, "/abilities/{0}/orbs");
    public static WebCallInfo HeroesAbilitiesFull => new(progression, "/abilities/all");
    public static WebCallInfo PurchaseAbilities => new(progression, "/abilities/learn");
    public static WebCallInfo GetActiveQuest => new(progression, "/quests/active");
    public static WebCallInfo GetAllQuest => new(progression, "/quests");
    public static WebCallInfo ClaimQuestFormat => new(progression, "/quests/{0}");

    public static WebCallInfo ShopFullFormat => new(shop, "/shop?platform={0}");
    public static WebCallInfo ShopByTypeFullFormat => new(shop, "/shop?platform={0}&shopBundleType={1}");
    public static WebCallInfo PurchaseFullFormat => new(shop, "/shop/purchase/{0}?quantity={1}");
    public static WebCallInfo DailyDealsFull => new(shop, "/shop/dailydeals");
    public static WebCallInfo PurchaseDailyDealsFull => new(shop, "/shop/purchase/dailydeals");
    public static WebCallInfo OffersFull => new(shop, "/offers/active");
    public static WebCallInfo ViewOffersFull => new(shop, "/offers/viewed?offerIds={0}");
    public static WebCallInfo GetWeekLong => new(shop, "/shop/weeklong-event");
    public static WebCallInfo PromoCodeValidation => new(shop, "/coderedemption");
}
