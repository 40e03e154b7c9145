using Fennow.Protocol.Backend;
using Fennow.Server.Accounts;
using Fennow.Server.Ads;
using Fennow.Server.Cards;
using Fennow.Server.Chests;
using Fennow.Server.Matches;
using Fennow.Server.Players;
using Fennow.Server.Progression;
using Fennow.Server.Pushes;
using Fennow.Server.Quests;
using Fennow.Server.Rewards;
using Fennow.Server.Settings;
using Fennow.Server.Shop;
using Fennow.Server.Storage;
using Microsoft.AspNetCore.Builder;

namespace Fennow.Server.Hosting;

/// <summary>Puts the services together: what each of them needs, and where it answers.</summary>
internal sealed class Services
{
    private readonly GameRules rules;
    private readonly ServerClock clock;
    private readonly Database database;
    private readonly ISocialAccounts socialAccounts;
    private readonly ChestSlots slots;
    private readonly ChestContents chests;
    private readonly QuestTracker quests;
    private readonly Campaign campaign;

    public Services(ServicesOptions options, GameRules rules, Database database)
    {
        this.rules = rules;
        this.database = database;
        socialAccounts = options.SocialAccounts;
        clock = new ServerClock(options.Time);
        slots = new ChestSlots(rules, clock);
        chests = new ChestContents(rules, options.Random);
        quests = new QuestTracker(rules, clock, options.Random);
        campaign = new Campaign(rules, clock, chests);
        Pushes = new PushSockets(rules, database);
        MatchResults = new MatchResults(rules, clock, database, Pushes, campaign, slots, quests);
    }

    public PushSockets Pushes { get; }

    /// <summary>Where rooms hand over their matches.</summary>
    public MatchResults MatchResults { get; }

    public void Map(WebApplication application)
    {
        RootRoutes.Map(application, rules);
        application.Map($"/{ERestServiceType.game}/api", Pushes.ServeAsync);

        var router = new ServiceRouter(application, database);
        var gifts = new ItemGrants(rules, clock, chests);
        var logins = new Logins(rules, clock, socialAccounts, new NewPlayers(rules, clock, slots, quests), campaign);
        new AccountRoutes(rules, logins, new Usernames(rules), new Onboarding(clock, slots), new Presets(rules)).Map(router);
        new CardRoutes(rules, clock, new CardUpgrades(rules, clock, new Experience(rules, quests))).Map(router);
        new ChestRoutes(rules, clock, slots, new ChestOpenings(rules, clock, slots, chests)).Map(router);
        new DailyRewardRoutes(new DailyRewards(rules, clock, chests)).Map(router);
        new GameRoutes(rules, campaign, new DoubleCoins(rules, clock)).Map(router);
        new ProgressionRoutes(rules, new Abilities(rules)).Map(router);
        new QuestRoutes(rules, clock, quests, chests).Map(router);
        new ShopRoutes(
            new ShopBundles(rules), gifts, new DailyDeals(rules, clock, chests), new Offers(rules, clock), new Codes(rules, clock, gifts)).Map(router);
        new VideoRewards(rules, clock, slots, Pushes).Map(router);
    }
}
