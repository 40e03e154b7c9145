/*
 * Connects the clan addresses of the web service to the classes that do the work. The constructor
 * builds those classes around shared services, and Map registers the routes in three groups:
 * looking, belonging and giving. A handler that needs a clan goes through AsMember, which finds
 * the player's membership or refuses. Several changes return null for success, and the handler
 * then answers with OwnClan, read again from the same state so that the game sees the result.
 */
using Fennow.Protocol.Backend;
using Fennow.Protocol.Backend.Inventory;
using Fennow.Protocol.Backend.Social;
using Fennow.Server.Chests;
using Fennow.Server.Hosting;
using Fennow.Server.Progression;

namespace Fennow.Server.Clans;

/// <summary>The part of the account service that is about clans.</summary>
internal sealed class ClanRoutes : IRoutes
{
    private readonly Services services;
    private readonly Applications applications;
    private readonly Memberships memberships;
    private readonly Charters charters;
    private readonly CardTrades trades;
    private readonly ClanDirectory directory;
    private readonly ChestOpenings openings;

    public ClanRoutes(Services services)
    {
        this.services = services;
        var (rules, clock, news) = (services.Rules, services.Clock, services.ClanNews);
        // The order matters: Memberships needs the applications, and Charters needs both. They
        // share one Applications object, while the standings come from the services because other
        // code may hold the same object.
        applications = new Applications(rules.Settings.clan, clock, news);
        memberships = new Memberships(rules.Settings.clan, clock, news, applications, services.ClanStandings);
        charters = new Charters(rules, news, applications, memberships);
        trades = new CardTrades(rules, clock, news, new Experience(rules, services.Quests));
        directory = new ClanDirectory(rules.Settings.clan, clock, services.ClanStandings);
        openings = new ChestOpenings(rules, clock, services.ChestSlots, services.ChestContents);
    }

    public void Map(ServiceRouter router)
    {
        MapLooking(router);
        MapBelonging(router);
        MapGiving(router);
    }

    /// <summary>
    /// Looks the membership up afresh for the session's player, so the clan and rank come from the
    /// database and not from what the game sent. It does not test the rank; the methods that it
    /// leads to must do that.
    /// </summary>
    private static Answer<T> AsMember<T>(Request request, Func<Member, Answer<T>> answer)
        where T : class =>
        Member.Find(request.State, request.Session.Player) is { } member ? answer(member) : Refusal.Of(EGuildError.NOT_GUILD_MEMBER);

    private void MapLooking(ServiceRouter router)
    {
        router.Read(WebServiceURL.GuildConfig, _ => Configuration());
        router.Read(WebServiceURL.GuildFull, OwnClan);
        router.Read(WebServiceURL.GuildStatus, request =>
            new GetUserGuildStatusResponse { guildStatus = applications.Of(request.State, request.Session.Player) });
        router.Read(WebServiceURL.GuildSearch, (request, search) =>
            directory.Search(request.State, request.Profile, search));
        router.Read(WebServiceURL.GuildLeaderboardFormat, request => directory.Leaderboard(request.State, request.Number(0), request.Number(1)));
        router.Read(WebServiceURL.GuildMemberLeaderboardFormat, request =>
            directory.MemberLeaderboard(request.State, request.Number(0), request.Number(1), request.Number(2)));
        // The type is spelled out because History returns a plain response: the compiler cannot
        // infer T from it, but can convert it to an Answer once T is known.
        router.Read(WebServiceURL.GuildHistory, request =>
            AsMember<GetGuildEventsHistoryResponse>(request, member => ClanNews.History(request.State, member.ClanId)));
    }

    private void MapBelonging(ServiceRouter router)
    {
        // The founder has no clan yet, so this does not go through AsMember. After success OwnClan
        // finds the seat that Found has just given him; a refusal stops before that.
        router.Change(WebServiceURL.GuildCreate, (request, wanted) =>
            charters.Found(request.State, request.Player, wanted) ?? OwnClan(request));
        router.Change(WebServiceURL.GuildUpdate, (request, wanted) =>
            AsMember(request, member => charters.Change(request.State, member, wanted) ?? OwnClan(request)));
        router.Change(WebServiceURL.GuildDisband, request => AsMember(request, member => charters.Disband(request.State, member)));

        // Joining starts from the player's profile, not from a membership, since he need not have
        // one.
        router.Change(WebServiceURL.GuildJoin, (request, wanted) =>
            memberships.Join(request.State, request.Profile, wanted.guildId));
        router.Change(WebServiceURL.GuildQuit, (request, _) => AsMember(request, member => memberships.Quit(request.State, member)));
        // The member here is the one who decides, not the applicant, so the answer shows the
        // decider's own clan after the change.
        router.Change(WebServiceURL.GuildApplication, (request, answer) =>
            AsMember(request, member => memberships.Answer(request.State, member, answer) ?? OwnClan(request)));
        router.Change(WebServiceURL.GuildUpdateUser, (request, change) =>
            AsMember(request, member => memberships.ChangeRank(request.State, member, change) ?? OwnClan(request)));
        // As with the other changes, the refusal wins if there is one; otherwise the clan is read
        // again, after the kick.
        router.Change(WebServiceURL.GuildKickUser, (request, kick) =>
            AsMember(request, member => memberships.Kick(request.State, member, kick.userId) ?? OwnClan(request)));
    }

    private void MapGiving(ServiceRouter router)
    {
        router.Read(WebServiceURL.GuildTradeTimeout, request => trades.Timeout(request.Player));
        router.Read(WebServiceURL.GuildTradeHistory, request =>
            AsMember<GetGuildEventsHistoryResponse>(request, member => CardTrades.History(request.State, member.ClanId)));
        // A missing number is passed on as 0, which leaves it to Ask to answer for it.
        router.Change(WebServiceURL.GuildTradeFormat, request =>
            AsMember(request, member => trades.Ask(request.State, member, request.Number(0) ?? 0)));
        // The second number has to be exactly 1, and anything else, or none, is refused before
        // Give is called. Give is not passed this number, so allowing larger ones would take a
        // change there too.
        router.Change(WebServiceURL.GuildGiveFormat, request =>
            AsMember(request, member => request.Number(1) == 1 ? trades.Give(request.State, member, request.Number(0) ?? 0) : Refusal.InvalidValue));

        // Neither chest route asks for a membership, because the chest is stored on the player's
        // profile and outlasts his stay in a clan.
        router.Read(WebServiceURL.GuildChest, request =>
            new GetGuildChestResponse { guildChest = ClanChests.IsWaiting(request.State, request.Session.Player) });
        // TryTake runs first, as an argument, and clears the mark in the same statement that tests
        // it. A repeated request therefore arrives with hadOne false.
        router.Change(WebServiceURL.GuildOpenChest, request =>
            openings.OpenClanChest(request.Player, hadOne: ClanChests.TryTake(request.State, request.Session.Player)));
    }

    /// <summary>No content for a player without one.</summary>
    private Answer<GuildDto> OwnClan(Request request) =>
        new(Member.Find(request.State, request.Session.Player) is { } member ? directory.ClanOf(request.State, member) : null);

    /// <summary>
    /// Gathers the clan rules and the shared dates for the game. The limits are copied from the
    /// settings, so the game shows the same numbers that the server applies.
    /// </summary>
    private GetGuildConfigResponse Configuration()
    {
        // The time is read once, so that now, the epic day and the end of the objective agree with
        // each other even if a period ends meanwhile.
        var (settings, now) = (services.Rules.Settings.clan, services.Clock.Milliseconds);
        var calendar = new ClanCalendar(settings);
        // While the epic day runs, this is the current one, otherwise the next: if it falls on
        // Sundays, a Tuesday gives the coming Sunday, and Sunday noon gives the midnight that
        // began that day.
        var epicDay = calendar.EpicDayFrom(now);
        // The objective's date is the end of the running period: with a duration of 7 days, a
        // Wednesday gives the next Monday at midnight UTC. The gift settings' keys must be names
        // of CardRarity, or Enum.Parse throws and the whole answer fails. The daily limit grows
        // with the tier: 10 gifts a day and 5 more per tier make 25 at tier 3.
        return new GetGuildConfigResponse
        {
            createCost = settings.createCost,
            createMinLevel = settings.createMinLevel,
            maxHistoryEvents = settings.maxHistoryEvents,
            maxChatMessage = settings.maxChatMessage,
            maxMembers = settings.maxMembers,
            maxOfficer = settings.maxOfficer,
            socialUnlockTier = 1,
            now = now,
            epicDayStart = epicDay.Start,
            epicDayEnd = epicDay.End,
            guildObjective = settings.guildObjective,
            guildObjectiveDuration = settings.guildObjectiveDuration,
            guildObjectiveDate = calendar.PeriodEndAfter(now),
            donationRewards = [.. settings.gifts.Select(gift =>
                new GuildDonationRewardsDto { cardRarity = Enum.Parse<CardRarity>(gift.Key), xp = gift.Value.experience, softCurrency = gift.Value.gold })],
            dailyDonationConfig = [.. services.Rules.Settings.tiers.Select(tier =>
                new GuildDailyDonationConfigDto { tier = tier.tier, maxDailyDonation = settings.MostGiftsAt(tier.tier) })],
        };
    }
}
