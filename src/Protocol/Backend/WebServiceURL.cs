/*
 * Lists the requests by the service that takes them: the root server first, then account,
 * inventory, game, progression and shop. A property builds its route anew at each read, so a
 * caller must keep the one that it read while it fills in and sends it; a second read gives a
 * fresh one with the bare path. Where an address holds {0} or {1}, the parameters go in before the
 * send, in that order. Records, method and path are a contract between both ends, so change them
 * together.
 */
using Fennow.Protocol.Backend.Account;
using Fennow.Protocol.Backend.Balancing;
using Fennow.Protocol.Backend.Inventory;
using Fennow.Protocol.Backend.Progression;
using Fennow.Protocol.Backend.Shop;
using Fennow.Protocol.Backend.Social;
using static Fennow.Protocol.Backend.ERestServiceType;
using static Fennow.Protocol.Backend.HTTPMethods;

namespace Fennow.Protocol.Backend;

/// <summary>
/// Every request to the services: its answer's record, with that of its body before it if it has one, its method and its
/// address. Both ends go by this table. Each call gives a new <see cref="WebCallInfo"/>, whose parameters are then filled in.
/// </summary>
public static class WebServiceURL
{
    /// <summary>
    /// Here notSupported is no error: it marks the root server, which is not one of the listed
    /// services.
    /// </summary>
    private const ERestServiceType Root = notSupported;

    /// <summary>
    /// The path comes from RootPath.Versions, so a change there moves this request too.
    /// </summary>
    public static Route<UserAgentCallback> UserAgent => new(Get, Root, RootPath.Versions);

    /// <summary>Answered without content; the reward is pushed.</summary>
    public static Route<CompletedVideo, object> AdsCompleted => new(Post, Root, "/ads/completed");

    /// <summary>
    /// A POST although it reads, because the question itself travels as a body.
    /// </summary>
    public static Route<GetAccountRequest, GetAccountsResponse> GetAccountsFull => new(Post, account, "/account/all");
    public static Route<GetAccountResponse> GetAccountFormat => new(Get, account, "/account/{0}/{1}");
    /// <summary>
    /// Brings no body: {0} stands in the path and the token in the query.
    /// </summary>
    public static Route<LinkAccountResponse> LinkAccountFormat => new(Put, account, "/account/link/{0}?accessToken={1}");
    /// <summary>
    /// Answers with the same record as GetAccountFormat, so one reader serves both.
    /// </summary>
    public static Route<UpdateUsernameRequest, GetAccountResponse> SetUsername => new(Post, account, "/account/username");
    /// <summary>
    /// Fits the shape of GetAccountFormat too, with "stats" as {1} and the same method, so the
    /// fixed word must win when an address is matched.
    /// </summary>
    public static Route<GetAccountStatResponse> GetAccountStatsFormat => new(Get, account, "/account/{0}/stats");
    public static Route<OnboardingProgressionDto> GetTutorialStep => new(Get, account, "/onboarding");
    public static Route<UpdateUserOnboardingRequest, OnBoardingRewardDto> SetTutorialStep => new(Post, account, "/onboarding/update");
    public static Route<GetHeroesResponse> HeroesFull => new(Get, account, "/heroes");
    public static Route<GetUserPresetsResponse> PresetFull => new(Get, account, "/presets");
    /// <summary>
    /// Shares its address with PresetFull; only PUT against GET tells saving from reading.
    /// </summary>
    public static Route<SaveUserPresetsRequest, SaveUserPresetsResponse> SavePresets => new(Put, account, "/presets");
    /// <summary>
    /// The preset is chosen by the path alone: 2 gives /presets/2/select, without a body.
    /// </summary>
    public static Route<ChangeSelectedPresetResponse> SelectPreset => new(Post, account, "/presets/{0}/select");
    public static Route<GetFriendListResponse> FriendsFull => new(Get, account, "/friends");
    /// <summary>
    /// POST on the address of FriendsFull; it answers with the one FriendDto, not with the list.
    /// </summary>
    public static Route<AddFriendRequest, FriendDto> AddFriend => new(Post, account, "/friends");
    public static Route<GetFriendListResponse> FriendRequest => new(Get, account, "/friends/pending");
    public static Route<UpdateFriendRelationRequest, UpdateFriendRelationResponse> UpdateFriend => new(Post, account, "/friends/update");
    public static Route<GetGuildConfigResponse> GuildConfig => new(Get, account, "/guild/config");
    public static Route<SearchGuildRequest, SearchGuildResponse> GuildSearch => new(Post, account, "/guild/search");
    public static Route<GetUserGuildStatusResponse> GuildStatus => new(Get, account, "/guild/status");
    /// <summary>
    /// Four requests share /guild and differ by method alone: GET reads, POST creates, PUT changes
    /// and DELETE disbands. A wrong method here asks for another action on the same address.
    /// </summary>
    public static Route<GuildDto> GuildFull => new(Get, account, "/guild");
    public static Route<CreateGuildRequest, GuildDto> GuildCreate => new(Post, account, "/guild");
    public static Route<UpdateGuildCriteriaRequest, GuildDto> GuildUpdate => new(Put, account, "/guild");
    public static Route<DisbandGuildResponse> GuildDisband => new(Delete, account, "/guild");
    public static Route<JoinGuildRequest, JoinGuildResponse> GuildJoin => new(Post, account, "/guild/join");
    public static Route<QuitGuildRequest, QuitGuildResponse> GuildQuit => new(Post, account, "/guild/quit");
    public static Route<ProcessGuildJoinRequest, GuildDto> GuildApplication => new(Post, account, "/guild/application");
    public static Route<ChangeGuildMemberRankRequest, GuildDto> GuildUpdateUser => new(Post, account, "/guild/user");
    /// <summary>
    /// Shares /guild/user with GuildUpdateUser. This DELETE has a body that names the member, so a
    /// sender that drops the bodies of DELETE requests would lose him.
    /// </summary>
    public static Route<KickOutGuildMemberRequest, GuildDto> GuildKickUser => new(Delete, account, "/guild/user");
    /// <summary>
    /// The shape also fits /guild/trade/timeout and /guild/trade/events, but those are GET and this
    /// is POST, so the method keeps them apart.
    /// </summary>
    public static Route<AskCardResponse> GuildTradeFormat => new(Post, account, "/guild/trade/{0}");
    /// <summary>
    /// Both values stand in the path: 12 and 3 give /guild/give/12/quantity/3.
    /// </summary>
    public static Route<GiveCardResponse> GuildGiveFormat => new(Post, account, "/guild/give/{0}/quantity/{1}");
    public static Route<GetTradeTimeoutResponse> GuildTradeTimeout => new(Get, account, "/guild/trade/timeout");
    /// <summary>
    /// The page is {1} here but {0} in GuildLeaderboardFormat, so the two take their parameters
    /// differently: 5, 0 and 20 give /guild/leaderboard/5/page/0/size/20.
    /// </summary>
    public static Route<GetGuildMembersLeaderboardResponse> GuildMemberLeaderboardFormat => new(Get, account, "/guild/leaderboard/{0}/page/{1}/size/{2}");
    public static Route<GetGuildsLeaderboardResponse> GuildLeaderboardFormat => new(Get, account, "/guild/leaderboard/page/{0}/size/{1}");
    public static Route<GetGuildEventsHistoryResponse> GuildHistory => new(Get, account, "/guild/events");
    public static Route<GetGuildEventsHistoryResponse> GuildTradeHistory => new(Get, account, "/guild/trade/events");
    public static Route<GetGuildChestResponse> GuildChest => new(Get, account, "/guild/chest");
    /// <summary>
    /// Gives the same record as OpenChestFormat, but names no chest and sends no body.
    /// </summary>
    public static Route<OpenChestResponse> GuildOpenChest => new(Post, account, "/guild/open/chest");

    public static Route<InventoryDto> InventoryFull => new(Get, inventory, "/inventory");
    public static Route<GetCardResponse> CardFull => new(Get, inventory, "/cards");
    /// <summary>
    /// The address names the card only; the level to reach is not sent.
    /// </summary>
    public static Route<LevelCardDto> UpdateCardFormat => new(Post, inventory, "/inventory/card/{0}/level");
    public static Route<ChestStatusResponse> GetChest => new(Get, inventory, "/chest/status");
    /// <summary>
    /// Unlike starting or unlocking the same chest, opening it sends a body.
    /// </summary>
    public static Route<OpenChestRequest, OpenChestResponse> OpenChestFormat => new(Post, inventory, "/chest/{0}/open");
    public static Route<StartChestTimerResponse> StartChestFormat => new(Post, inventory, "/chest/{0}/start");
    public static Route<InventoryTransactionDto> UnlockChestFormat => new(Post, inventory, "/chest/{0}/unlock");
    public static Route<GetSkinResponse> SkinsFull => new(Get, inventory, "/skins");
    public static Route<GetChestsStatsResponse> ChestsStatsFull => new(Get, inventory, "/chest/stats");
    public static Route<GetDailyRewardsResponse> GetDailyRewards => new(Get, inventory, "/dailyrewards");
    public static Route<PostDailyRewardsClaimResponse> PostDailyRewardsClaimFormat => new(Post, inventory, "/dailyrewards/claim/{0}");
    /// <summary>
    /// The extra segment alone tells it from the plain claim: 3 gives /dailyrewards/claim/vip/3
    /// against /dailyrewards/claim/3.
    /// </summary>
    public static Route<PostDailyRewardsClaimResponse> PostDailyRewardsClaimVipFormat => new(Post, inventory, "/dailyrewards/claim/vip/{0}");

    public static Route<GetMatchTiersResponse> TiersFull => new(Get, game, "/game/tiers");
    public static Route<GetUserTrophiesResponse> GetUserTromphies => new(Get, game, "/stats/trophies");
    public static Route<MatchmakingConfigurationResponse> BalancingMatchmaking => new(Get, game, "/matchmaking");
    /// <summary>
    /// Needs {0} although its name does not end in Format, as do SelectPreset,
    /// GetCampaignChapterStages and ViewOffersFull. Go by the path, not by the name, to see whether
    /// parameters are due.
    /// </summary>
    public static Route<GetLastEndOfGamePlayerUpdateResponse> GetLastEndOfGame => new(Get, game, "/game/match/{0}/lastendofgameplayerupdate");
    public static Route<CampaignStageDto> GetCurrentCampaignStage => new(Get, game, "/game/campaign/currentstage");
    public static Route<CampaignChapterStagesDto> GetCampaignChapterStages => new(Get, game, "/game/campaign/chapterstages/{0}");
    public static Route<NewsResponse> News => new(Get, game, "/game/news");
    public static Route<GetDoubleCoinsConfigResponse> DoubleCoinConfig => new(Get, game, "/game/doublecoins/config");

    public static Route<GetGameBalancingModificationResponse> BalancingStampFull => new(Get, progression, "/progression/balancing/modification");
    public static Route<GetProgressionChartResponse> BalancingChartsFull => new(Get, progression, "/progression/charts");
    public static Route<GetProgressionRewardResponse> BalancingRewardsFull => new(Get, progression, "/progression/rewards");
    public static Route<GetChestUnlockFormulaResponse> ChestConfigFull => new(Get, progression, "/progression/chests/config");
    /// <summary>
    /// Belongs to progression although the path starts with /abilities: the service argument
    /// decides where a request goes, not the first word of its path.
    /// </summary>
    public static Route<GetAbilityOrbsCostChartResponse> BalancingOrbCost => new(Get, progression, "/abilities/costs");
    public static Route<UserProgressionDto> PlayerProgressionFullFormat => new(Get, progression, "/progression/{0}/progression");
    public static Route<UserAbilityOrbsDto> GetOrbsFormat => new(Get, progression, "/abilities/{0}/orbs");
    public static Route<GetAllHeroResponse> HeroesAbilitiesFull => new(Get, progression, "/abilities/all");
    public static Route<LearnHeroAbilityRequest, LearnHeroAbilityResponse> PurchaseAbilities => new(Post, progression, "/abilities/learn");
    public static Route<GetActiveQuestResponse> GetActiveQuest => new(Get, progression, "/quests/active");
    public static Route<GetQuestResponse> GetAllQuest => new(Get, progression, "/quests");
    /// <summary>
    /// Claiming is a DELETE on the quest: 4 gives /quests/4.
    /// </summary>
    public static Route<ClaimDailyQuestResponse> ClaimQuestFormat => new(Delete, progression, "/quests/{0}");

    /// <summary>
    /// The name of a PlatformType fills {0}, not its number: /shop?platform=ANDROID.
    /// </summary>
    public static Route<GetShopResponse> ShopFullFormat => new(Get, shop, "/shop?platform={0}");
    /// <summary>
    /// Takes a ShopBundleType by name as well: APPLE and CHEST give
    /// /shop?platform=APPLE&amp;shopBundleType=CHEST.
    /// </summary>
    public static Route<GetShopResponse> ShopByTypeFullFormat => new(Get, shop, "/shop?platform={0}&shopBundleType={1}");
    public static Route<ShopPurchaseDto> PurchaseFullFormat => new(Post, shop, "/shop/purchase/{0}?quantity={1}");
    public static Route<GetUserDailyDealsResponse> DailyDealsFull => new(Get, shop, "/shop/dailydeals");
    /// <summary>
    /// Fits the path of PurchaseFullFormat too, with "dailydeals" as {0} and the same method, so
    /// the fixed word must win when an address is matched.
    /// </summary>
    public static Route<PurchaseDailyDealRequest, PurchaseDailyDealResponse> PurchaseDailyDealsFull => new(Post, shop, "/shop/purchase/dailydeals");
    public static Route<GetOffersResponse> OffersFull => new(Get, shop, "/offers/active");
    /// <summary>
    /// A POST without a body: the offers seen stand in the query, and the answer has the same
    /// record as OffersFull.
    /// </summary>
    public static Route<GetOffersResponse> ViewOffersFull => new(Post, shop, "/offers/viewed?offerIds={0}");
    public static Route<WeekLongDto> GetWeekLong => new(Get, shop, "/shop/weeklong-event");
    public static Route<RedeemCodeRequest, RedeemCodeResponse> PromoCodeValidation => new(Put, shop, "/coderedemption");
}
