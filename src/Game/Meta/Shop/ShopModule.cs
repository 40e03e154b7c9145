/*
 * Keeps what the player can buy: the catalogue by bundle type, the daily deals, the offers and the
 * week-long offer. Initialisation loads the config and the banners first, then the deals and the
 * catalogue. An offer is built only from a bundle and a banner that are already here, so GetOffers
 * and GetWeekLongOffer belong after that. The deals drive a coroutine that reports the countdown
 * in every frame and fetches new deals once they have run out. Purchases are handed over to
 * process objects, and static events tell listeners what has changed.
 */
using System.Collections;
using System.Globalization;
using Fennow.Engine;
using Fennow.Engine.Tasks;
using Fennow.Engine.Templates;
using Fennow.Game.Backend;
using Fennow.Game.Backend.Account;
using Fennow.Game.Backend.Requests;
using Fennow.Game.Content;
using Fennow.Game.Core.Lifecycle;
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Progression.Chests;
using Fennow.Game.Meta.Shop.Offers;
using Fennow.Game.Services.Analytics;
using Fennow.Game.Services.Analytics.Events;
using Fennow.Game.Services.Notifications;
using Fennow.Protocol.Backend;
using Fennow.Protocol.Backend.Shop;

namespace Fennow.Game.Meta.Shop;

/// <inheritdoc cref="IShopModule"/>
public sealed class ShopModule : BackendModule, IShopModule, IAccountRelativeModule
{
    /// <summary>The services know no desktop; it gets this platform's catalogue.</summary>
    public const PlatformType BuildPlatform = PlatformType.ANDROID;

    /// <summary>From one try to renew the deals to the next.</summary>
    private const int RetrySeconds = 15;

    /// <summary><see cref="IsNewlyUpdated"/> has changed.</summary>
    public static readonly PerGameEvent<Action> dealyDealUpdated = new();

    /// <summary>The seconds until the next deals, in every frame. Deals that have run out are renewed only while somebody listens.</summary>
    public static readonly PerGameEvent<Action<float>> updateDailyDealTimer = new();

    /// <summary>The daily deals that have been fetched are new, or have fewer copies left than before.</summary>
    public static readonly PerGameEvent<Action> dailyTimeUpdated = new();

    /// <summary>The offers' banners, by their bundles.</summary>
    private readonly Dictionary<long, Template> offerContents = [];
    private readonly OfferPopups popups;

    private Dictionary<ShopBundleType, List<ShopBundleDto>> shopBundles = [];
    private FrameTask? dailyDealRequest;
    private FrameTask? dailyDealTimerRoutine;
    private FrameTask? displayedOffers;
    /// <summary>
    /// In seconds of the server's clock. Zero means that no deals have been taken for this account
    /// yet, so the next answer counts as new.
    /// </summary>
    private long dailyDealsExpiration;

    public ShopModule(AssetPath moduleConfigPath)
        : base(moduleConfigPath)
    {
        AddDepedency<INotificationModule>();
        AddDepedency<IAccountModule>();
        popups = new OfferPopups(this);
    }

    public override string Id => nameof(IShopModule);

    public override long InitTimeout => 30000;

    public ShopModuleConfig Config { get; private set; } = new();

    public IReadOnlyList<DailyDealDto> DailyDeals { get; private set; } = [];

    /// <summary>
    /// Raises the event only when the value really changes. Loading deals can only set it; clearing
    /// it is up to whoever has shown them.
    /// </summary>
    public bool IsNewlyUpdated
    {
        get;
        set
        {
            if (field != value)
            {
                field = value;
                dealyDealUpdated.Listeners?.Invoke();
            }
        }
    }

    public IReadOnlyList<ShopOffer> Offers { get; private set; } = [];

    public ShopOffer? WeekLongOffer { get; private set; }

    /// <summary>
    /// Null, not an empty list, for a type of which the catalogue has no bundle.
    /// </summary>
    public List<ShopBundleDto>? GetBundleByType(ShopBundleType bundleType) => shopBundles.GetValueOrDefault(bundleType);

    public ShopBundleDto? GetBundle(ShopBundleType bundleType, long id) => GetBundleByType(bundleType)?.Find(bundle => bundle.id == id);

    public FrameTask GetShop(ShopBundleType shopBundle) => StartCoroutine(Load<GetShopResponse>(CatalogueRoute(shopBundle), TakeCatalogue));

    /// <summary>
    /// The task is remembered so that the timer does not start another request while this one is
    /// under way.
    /// </summary>
    public FrameTask GetDailyDeals() => dailyDealRequest = StartCoroutine(LoadDailyDeals());

    public FrameTask GetOffers() => StartCoroutine(LoadOffers(Network.SendRequest(WebServiceURL.OffersFull)));

    public FrameTask GetWeekLongOffer() => StartCoroutine(LoadWeekLongOffer());

    /// <summary>
    /// The answer is a list of offers again, so viewing one replaces Offers just as GetOffers does.
    /// </summary>
    public FrameTask ViewOffer(ShopOffer offer) =>
        StartCoroutine(LoadOffers(Network.SendRequest(WebServiceURL.ViewOffersFull.Fill(offer.Special?.id ?? 0)), failure: "View offer failed"));

    /// <summary>
    /// While a display is still running, a further call gets that same task, so the popups are not
    /// shown twice at once.
    /// </summary>
    public FrameTask DisplayOffers() => displayedOffers is { IsOver: false } ? displayedOffers : displayedOffers = StartCoroutine(popups.Display());

    public PurchaseProcess Purchase(ShopBundleType bundleType, string bundleId, int qte)
    {
        // A bundle that the catalogue does not know still gets its purchase process, only without
        // analytics.
        if (GetInfoForShopBundleId(bundleType, bundleId) is { } bundle)
        {
            foreach (var analyticEvent in bundle.items.Select(item => AnalyticForPurchase(bundle, item)).OfType<AnalyticEvent>())
            {
                Analytics.TrackEvent(analyticEvent);
            }
        }

        return new PurchaseProcess(bundleId, qte);
    }

    public PurchaseDailyProcess PurchaseDailyDeal(long cardId, int qte) => new(new PurchaseDailyDealRequest { cardId = cardId, quantity = qte });

    /// <summary>
    /// Leaves the expiration and the timer as they are and raises no event. The next load compares
    /// its quantities with these, so copies already counted here do not show up as a change again.
    /// </summary>
    public void UpdateDailyDeals(DailyDealDto[] updatedDailyDeals) => DailyDeals = updatedDailyDeals;

    public FrameTask ReloadAccountData()
    {
        // What was seen and bought of them holds for the last user.
        (Offers, WeekLongOffer, dailyDealsExpiration) = ([], null, 0);
        return GetDailyDeals();
    }

    protected override IEnumerator Initialize_Internal()
    {
        // Must come first, as the config names the banners that are loaded next.
        yield return LoadConfig<ShopModuleConfig>(loaded => Config = loaded);
        foreach (var (bundleId, prefab) in Config.OfferDatas)
        {
            yield return LoadAsset<Template>(prefab, content => offerContents[bundleId] = content);
        }

        LoadOnWaking(GetDailyDeals);
        // Sent before the deals are awaited, so that both requests are under way together; the
        // answer is only taken further down.
        var catalogue = Network.SendRequest(CatalogueRoute(ShopBundleType.NONE));
        yield return LoadDailyDeals();

        // The catalogue's success must not cover up the failure of the deals.
        if (!HasInitilizationError)
        {
            yield return Receive(catalogue, TakeCatalogue);
        }
    }

    /// <summary>
    /// NONE stands for the whole catalogue and uses the route without a type.
    /// </summary>
    private static Route<GetShopResponse> CatalogueRoute(ShopBundleType type) =>
        type == ShopBundleType.NONE ? WebServiceURL.ShopFullFormat.Fill(BuildPlatform) : WebServiceURL.ShopByTypeFullFormat.Fill(BuildPlatform, type);

    private void TakeCatalogue(GetShopResponse answer) =>
        shopBundles = answer.bundles.GroupBy(static bundle => bundle.Type).ToDictionary(static type => type.Key, static type => type.ToList());

    private IEnumerator LoadDailyDeals() => Load(WebServiceURL.DailyDealsFull, answer =>
    {
        // Both comparisons have to be made before the fields are overwritten. With 3 and 2 copies
        // left before and 3 and 1 now, the sums 5 and 4 differ and the listeners are told, even
        // though the expiration is the same.
        var areNew = answer.dailyDealsExpiration != dailyDealsExpiration;
        var wereSold = answer.dailyDeals.Sum(static deal => deal.remainingQuantity) != DailyDeals.Sum(static deal => deal.remainingQuantity);
        (DailyDeals, dailyDealsExpiration) = (answer.dailyDeals, answer.dailyDealsExpiration);

        // After a sleep they are mostly the same.
        if (areNew || wereSold)
        {
            dailyTimeUpdated.Listeners?.Invoke();
        }

        // The "or" keeps a flag that nobody has cleared yet when the same deals are fetched again.
        IsNewlyUpdated |= areNew;
        // The timer loop never ends by itself. Without this stop, the old one would go on
        // reporting its own countdown beside the new one.
        if (dailyDealTimerRoutine is not null)
        {
            StopCoroutine(dailyDealTimerRoutine);
        }

        dailyDealTimerRoutine = StartCoroutine(DailyDealTimer(answer.dailyDealsExpiration, ServerTime.FromSeconds(answer.now)));
        // Both times come from the server, so a wrong device clock does not matter: an expiration
        // of 5000 and a now of 1400 give a delay of 3600 seconds.
        GameEngine.Module<INotificationModule>().ScheduleNotification(Notification.Type.DailyDeals, (int)(answer.dailyDealsExpiration - answer.now));
    });

    /// <summary>Runs until new deals replace it.</summary>
    private IEnumerator DailyDealTimer(long expiration, ServerTime time)
    {
        // The time after which a renewal may be tried. It starts at the expiration and moves on
        // with each try, while the countdown keeps to the expiration itself.
        var renewal = expiration;
        while (true)
        {
            updateDailyDealTimer.Listeners?.Invoke(Math.Max(0, expiration - time.Seconds));
            yield return null;
            // With an expiration of 1000 the first request goes out at 1001 and moves renewal to
            // 1016. If it fails, the next follows at 1017; if it succeeds, this coroutine is
            // replaced. A request still running holds back another, however long it takes.
            if (updateDailyDealTimer.Listeners is not null && time.Seconds > renewal && dailyDealRequest is not { IsOver: false })
            {
                renewal = time.Seconds + RetrySeconds;
                GetDailyDeals();
            }
        }
    }

    private IEnumerator LoadOffers(IServerCall<GetOffersResponse> call, string? failure = null)
    {
        yield return call;
        // Without an answer the earlier offers stay, and only a caller that gave a failure text
        // gets a warning in the log.
        if (call.Response is { } answer)
        {
            Offers =
            [
                .. answer.activeOffers
                    .Select(offer => Describe(ShopBundleType.OFFER, offer.shopBundleId, offer.nowTimestamp, offer.endTimestamp, offer)).OfType<ShopOffer>(),
            ];
        }
        else if (failure is not null)
        {
            GameEngine.Platform.Log.Warning(failure);
        }
    }

    private IEnumerator LoadWeekLongOffer()
    {
        // During the tutorial nothing is requested, and WeekLongOffer keeps its value.
        if (!GameEngine.Module<IGuide>().IsTutorialInProgress())
        {
            // An answer that lacks either timestamp means that there is no such offer now, so an
            // earlier one is cleared.
            yield return Load(WebServiceURL.GetWeekLong, answer => WeekLongOffer =
                answer is { nowTimestamp: { } now, endTimestamp: { } end } ? Describe(ShopBundleType.HARD_CURRENCY, WeekLongDto.BundleId, now, end) : null);
        }
    }

    /// <summary>
    /// Needs the catalogue and the banners. Null means that the offer cannot be shown; LoadOffers
    /// drops such entries with OfType, so one unknown bundle does not cost the others.
    /// </summary>
    private ShopOffer? Describe(ShopBundleType bundleType, long bundleId, long now, long end, OfferDto? special = null)
    {
        if (GetBundle(bundleType, bundleId) is not { } bundle || !offerContents.TryGetValue(bundleId, out var content))
        {
            GameEngine.Platform.Log.Warning($"The offer of bundle {bundleId} is skipped: the game lacks that bundle or its content.");
            return null;
        }

        return new ShopOffer(bundle, content, end, ServerTime.FromMilliseconds(now)) { Special = special };
    }

    /// <summary>
    /// Ids are compared as text, since purchases carry the bundle's id as a string; the invariant
    /// culture keeps the digits the same on all devices.
    /// </summary>
    private ShopBundleDto? GetInfoForShopBundleId(ShopBundleType bundleType, string bundleId) =>
        GetBundleByType(bundleType)?.Find(bundle => bundle.id.ToString(CultureInfo.InvariantCulture) == bundleId);

    /// <summary>
    /// Null means nothing to track, and the caller filters it out. A chest item whose bundle code
    /// matches no known chest fails its "when" and falls through to that case too.
    /// </summary>
    private static AnalyticEvent? AnalyticForPurchase(ShopBundleDto bundle, ShopBundleItemDto item) => item.Type switch
    {
        ShopItemType.CHEST when GameEngine.Module<IChestModule>().ChestsData.Values.FirstOrDefault(chest => chest.Code == bundle.code) is { } chest =>
            new AnalyticPurchaseChestEvent(chest.ChestType),
        ShopItemType.SKIN => new AnalyticPurchaseSkinEvent(),
        ShopItemType.SOFT_CURRENCY => new AnalyticConvertCurrencyEvent(item.quantity),
        _ => null,
    };
}
