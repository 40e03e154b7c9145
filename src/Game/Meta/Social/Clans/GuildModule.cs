/*
 * Keeps the player's clan, or their applications while they have none, and fetches both from the
 * services. Initialize_Internal loads the config, attaches the listeners and runs the first
 * Refresh, which takes the rules and then either builds the clan through JoinGuild or forgets it
 * and asks for the applications. Joining and leaving run as fetches of their own through
 * BeginFetch and hand their event to EndFetch. CurrentGuild, CurrentMember and the board belong
 * together: JoinGuild and ForgetGuild replace all three.
 */
using System.Collections;
using Fennow.Engine.Tasks;
using Fennow.Game.Backend.Account;
using Fennow.Game.Content;
using Fennow.Game.Core.Events;
using Fennow.Game.Core.Modules;
using Fennow.Game.Core.Vocabulary;
using Fennow.Game.Meta.Collection;
using Fennow.Game.Meta.Social.Clans.Board;
using Fennow.Game.Meta.Social.Notices;
using Fennow.Game.Services.Analytics.Events;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Protocol.Backend;
using Fennow.Protocol.Backend.Push;
using Fennow.Protocol.Backend.Social;

namespace Fennow.Game.Meta.Social.Clans;

/// <inheritdoc cref="IGuildModule"/>
/// <remarks>This file holds the state and how it is fetched; the three beside it the commands, the pushes and the chat.</remarks>
public sealed partial class GuildModule(AssetPath moduleConfigPath) : PushFedModule(moduleConfigPath), IGuildModule
{
    private readonly GuildBoard board = new();
    /// <summary>
    /// By clan id, on the local clock. A clan without an entry yields the default date, which lies
    /// in the past and so counts as open.
    /// </summary>
    private readonly Dictionary<long, DateTimeOffset> closedUntil = [];
    private List<GuildUserStatusDto> pendingJoinRequestStatus = [];
    /// <summary>
    /// Stays at its default until the first rules arrive; Refresh reads that as a sign that the
    /// module has no rules to work with.
    /// </summary>
    private DateTimeOffset objectiveResetDate;

    public UEventHandler<GuildDefinition> OnGuildJoined { get; } = new();

    public UEventHandler<ELeaveReason> OnGuildLeft { get; } = new();

    public UEventHandler OnGuildRefreshed { get; } = new();

    public override string Id => nameof(IGuildModule);

    public GuildModuleConfig Config { get; private set; } = new();

    public EGuildStatus GuildStatus => CurrentGuild is null ? EGuildStatus.Unlocked : EGuildStatus.Member;

    public GuildDefinition? CurrentGuild { get; private set; }

    public GuildMember? CurrentMember { get; private set; }

    public IReadOnlyList<GuildEvent> GuildEvents => board.Events;

    public IReadOnlyList<GuildUserDto> PendingJoinRequestList => CurrentGuild?.JoinRequest ?? [];

    public DateTimeOffset CardRequestEpicStart { get; private set; }

    public DateTimeOffset CardRequestEpicEnd { get; private set; }

    public DateTimeOffset TradeCooldown { get; private set; }

    private static long PlayerId => GameEngine.Module<IAccountModule>().UserId;

    private static IInventoryModule Inventory => GameEngine.Module<IInventoryModule>();

    public FrameTask RefreshGuild() => BeginFetch(Refresh());

    public CardRequestEvent? GetCardRequest(long userID) => board.GetCardRequest(userID);

    /// <summary>
    /// More than a getter: it moves the stored date on and empties the clan's trophies for each
    /// period that has ended. With periods of 7 days and a date 15 days past, it steps to 8 days
    /// past, 1 day past and then 6 days ahead.
    /// </summary>
    public DateTimeOffset GetObjectiveResetDate()
    {
        while (objectiveResetDate <= LocalDate.Now)
        {
            // At least one day is added, since a duration of 0 would leave the date where it is
            // and the loop would never end.
            objectiveResetDate = objectiveResetDate.AddDays(Math.Max(1, Config.ServerConfig.guildObjectiveDuration));
            CurrentGuild?.Trophies = 0;
        }

        return objectiveResetDate;
    }

    /// <summary>
    /// Finds a request that still waits, whatever its time, or one whose clan is still closed to
    /// the player. A refused request therefore drops out by itself once the time has passed.
    /// </summary>
    public GuildUserStatusDto? GetActiveJoinRequest(long guildID) => pendingJoinRequestStatus.Find(request =>
        request.guildId == guildID && (request.status == GuildUserStatus.WAITING_APPROVAL || ClosedUntil(guildID) > LocalDate.Now));

    public DateTimeOffset ClosedUntil(long guildID) => closedUntil.GetValueOrDefault(guildID);

    public GuildMember? GetGuildMember(long userID) => CurrentGuild?.GetMember(userID);

    public int GetGuildOfficerCount() => CurrentGuild?.MemberList.Count(static member => member.Rank == GuildRank.OFFICER) ?? 0;

    protected override IEnumerator Initialize_Internal()
    {
        // Must come first: it replaces Config as a whole, and the rules that Refresh stores in it
        // would be lost if it came later.
        yield return LoadConfig<GuildModuleConfig>(loaded => Config = loaded);
        ListenToConnections();
        ListenToPushes();
        // Removing before adding keeps a repeated initialisation from hearing each line twice.
        Chat.OnPublicMessageReceived.RemoveListener(ReceiveLine);
        Chat.OnPublicMessageReceived.AddListener(ReceiveLine);
        yield return RefreshGuild();
    }

    protected override IEnumerator Refresh()
    {
        // Both requests leave before either is awaited, so they run side by side. The rules are
        // still handled first, because the board's capacity and the reset date must be set before
        // JoinGuild uses them.
        var (config, guild) = (Network.SendRequest(WebServiceURL.GuildConfig), Network.SendRequest(WebServiceURL.GuildFull));
        yield return config;
        var isComplete = !HasFailed(config, "GetGuildConfig");
        if (config.Response is { } rules)
        {
            TakeRules(rules);
        }
        else if (objectiveResetDate == default)
        {
            // Without rules now or from an earlier refresh the module cannot work, so it reports
            // the error and stops. If older rules exist, the refresh goes on with those and only
            // counts as incomplete.
            InitilizationError = new ModuleInitilizationException(1, config.Error);
            yield break;
        }

        yield return guild;
        // A failure and an empty answer differ: after a failure the known clan stays, while a
        // successful answer without a clan means that the player has none.
        if (HasFailed(guild, "GetUserGuild"))
        {
            isComplete = false;
        }
        else if (guild.Response is { } clan)
        {
            yield return JoinGuild(clan, failed: () => isComplete = false);
        }
        else
        {
            ForgetGuild();
            yield return GetGuildStatus(failed: () => isComplete = false);
        }

        // Any part that failed leaves the refresh marked as needed, yet the event below is raised
        // all the same, since the other parts may have changed.
        RefreshNeeded = !isComplete;
        EndFetch(() => OnGuildRefreshed.Invoke());
    }

    protected override void Forget()
    {
        ForgetGuild();
        pendingJoinRequestStatus.Clear();
    }

    private void TakeRules(GetGuildConfigResponse rules)
    {
        Config.ServerConfig = rules;
        board.Capacity = rules.maxHistoryEvents;
        // Each date is passed with the services' own time of answering, so that it can be placed
        // on the local clock even if the two clocks differ.
        CardRequestEpicStart = LocalDate.Of(rules.epicDayStart, rules.now);
        CardRequestEpicEnd = LocalDate.Of(rules.epicDayEnd, rules.now);
        objectiveResetDate = LocalDate.Of(rules.guildObjectiveDate, rules.now);
    }

    /// <summary>The clan changes in one frame, when all has been answered.</summary>
    private IEnumerator JoinGuild(GuildDto dto, Action failed)
    {
        var clan = new GuildDefinition(dto);
        var history = Network.SendRequest(WebServiceURL.GuildHistory);
        var requests = Network.SendRequest(WebServiceURL.GuildTradeHistory);
        var timeout = Network.SendRequest(WebServiceURL.GuildTradeTimeout);
        yield return history;
        yield return requests;
        yield return timeout;
        // The single bar is deliberate: HasFailed runs for both answers, where a double bar would
        // skip the second after a first failure. For the same reason the timeout is tested first
        // below.
        var lacksEvents = HasFailed(history, "GetGuildHistory") | HasFailed(requests, "GetCardRequestHistory");
        if (HasFailed(timeout, "GetTradeTimeout") || lacksEvents)
        {
            failed();
        }

        // For the same clan an incomplete answer leaves the old board standing. For another clan
        // the board is filled with whatever came, even nothing, so that no events of the former
        // clan remain.
        if (!lacksEvents || CurrentGuild?.GuildID != clan.GuildID)
        {
            FillBoard([.. history.Response?.events ?? [], .. requests.Response?.events ?? []]);
        }

        if (timeout.Response is { } cooldown)
        {
            TradeCooldown = LocalDate.Of(cooldown.tradeTimeout, cooldown.now);
        }

        // A period that ended before this answer must not take its trophies.
        GetObjectiveResetDate();
        pendingJoinRequestStatus.Clear();
        JoinChat(clan);
        (CurrentGuild, CurrentMember) = (clan, clan.GetMember(PlayerId));
    }

    private void FillBoard(IEnumerable<Message> history)
    {
        // Read before the board is filled, as filling replaces it. If the player's request had 2
        // cards and now has 3, or is gone, the inventory is fetched again.
        var known = GetCardRequest(PlayerId);
        board.Fill(history, PlayerId);
        if (known is not null && known.QuantityReceived != GetCardRequest(PlayerId)?.QuantityReceived)
        {
            // The pushes that told of these gifts may be lost.
            Inventory.GetInventory();
        }
    }

    private IEnumerator JoinFounded(GuildDto founded)
    {
        // A failure here concerns only the history, requests or cooldown. JoinGuild sets the clan
        // regardless, which is why CurrentGuild can be taken as present in the next step.
        yield return JoinGuild(founded, failed: () => RefreshNeeded = true);
        EndFetch(() => OnGuildJoined.Invoke(CurrentGuild!));
    }

    private IEnumerator JoinAndNotify()
    {
        var guild = Network.SendRequest(WebServiceURL.GuildFull);
        yield return guild;
        if (HasFailed(guild, "GetUserGuild") || guild.Response is not { } clan)
        {
            EndFetch(AskForRefresh);
            yield break;
        }

        yield return JoinGuild(clan, failed: () => RefreshNeeded = true);
        Analytics.TrackEvent(new AnalyticClanJoinedEvent());
        // Must follow JoinGuild, because SendNotification shows nothing while CurrentGuild is
        // null.
        SendNotification(EClanNotificationState.Positive, "Screens/ClanInfoPopup/txtJoinMessage");
        EndFetch(() => OnGuildJoined.Invoke(CurrentGuild!));
    }

    /// <summary>Does nothing without a clan: the answer and the push tell of the same leaving.</summary>
    private void LeaveGuild(ELeaveReason reason)
    {
        if (CurrentGuild is not null)
        {
            BeginFetch(Leave());
        }

        IEnumerator Leave()
        {
            ForgetGuild();
            // The clan is already gone while this is awaited. The event waits for the answer, so
            // its listeners find the new list of applications, or the old one if the request
            // failed.
            yield return GetGuildStatus(failed: () => RefreshNeeded = true);
            EndFetch(() => OnGuildLeft.Invoke(reason));
        }
    }

    /// <summary>
    /// Leaves the applications alone: Refresh and Leave fetch them anew right afterwards, and
    /// Forget clears them itself.
    /// </summary>
    private void ForgetGuild()
    {
        LeaveChat();
        board.Clear();
        (CurrentGuild, CurrentMember, TradeCooldown) = (null, null, default);
    }

    private IEnumerator GetGuildStatus(Action failed)
    {
        var status = Network.SendRequest(WebServiceURL.GuildStatus);
        yield return status;
        if (HasFailed(status, "GetGuildStatus"))
        {
            failed();
        }
        else
        {
            // An answer without a list counts as no applications. After a failure both the list
            // and the closing times stay as they were.
            pendingJoinRequestStatus = status.Response?.guildStatus ?? [];
            pendingJoinRequestStatus.ForEach(request => closedUntil[request.guildId] = LocalDate.Now.AddSeconds(request.remainingTime));
        }
    }

    /// <summary>The clan's own screens tell the news themselves.</summary>
    private void SendNotification(EClanNotificationState state, string term)
    {
        var screens = GameEngine.Module<IUIModule>();
        if (CurrentGuild is { } clan && !screens.IsViewLoaded(EScreen.ClanMessageBoardScreen) && !screens.IsViewLoaded(EScreen.ClanSuggestionScreen))
        {
            var message = GameEngine.Platform.Texts.Get(term, ("clan", clan.GuildName));
            GameEngine.Module<IMenuNotificationModule>().ShowClanNotification(state, Config.BannerSprite(clan.BannerId), "", message);
        }
    }
}
