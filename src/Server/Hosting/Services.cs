/*
 * Builds the objects that the subjects share, once per host, and connects them to the web
 * application. The constructor wires them in order of dependence, ending with the realtime
 * service, whose rooms settle matches through MatchResults. Map then registers the root routes,
 * the sockets and the routes of each subject, which reach the shared objects through this
 * instance. The host calls Map before it starts to listen.
 */
using Fennow.Protocol.Backend;
using Fennow.Server.Accounts;
using Fennow.Server.Ads;
using Fennow.Server.Cards;
using Fennow.Server.Chat;
using Fennow.Server.Chests;
using Fennow.Server.Clans;
using Fennow.Server.Friends;
using Fennow.Server.Matches;
using Fennow.Server.Progression;
using Fennow.Server.Pushes;
using Fennow.Server.Quests;
using Fennow.Server.Rewards;
using Fennow.Server.Rooms;
using Fennow.Server.Rooms.Plugins;
using Fennow.Server.Settings;
using Fennow.Server.Shop;
using Fennow.Server.Storage;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;

namespace Fennow.Server.Hosting;

/// <summary>What several subjects of the services share, and the list of those that answer requests.</summary>
internal sealed class Services
{
    /// <summary>
    /// The order matters: a property is null until its line has run, so each object must come after
    /// those it is given. Pushes precedes ClanNews, ClanNews precedes ClanStandings, and
    /// MatchResults needs nearly all of them.
    /// </summary>
    public Services(ServicesOptions options, GameRules rules, Database database)
    {
        Options = options;
        Rules = rules;
        Database = database;
        Clock = new ServerClock(options.Time);
        Random = new SharedRandom(options.Random);
        ChestSlots = new ChestSlots(rules, Clock);
        ChestContents = new ChestContents(rules, Random);
        ItemGrants = new ItemGrants(rules, Clock, ChestContents);
        Quests = new QuestTracker(rules, Clock, Random);
        Campaign = new Campaign(rules, Clock, ChestContents);
        Pushes = new PushSockets(rules, database);
        ClanNews = new ClanNews(rules.Settings.clan, Clock, Pushes);
        ClanStandings = new ClanStandings(rules.Settings.clan, Clock, database, ClanNews);
        MatchResults = new MatchResults(rules, Clock, database, Pushes, Campaign, ChestSlots, Quests, ClanStandings, options.Log);
        // Rooms get SettleAsync as a delegate, so MatchResults must exist by now. For an
        // exhibition a single ExhibitionPlans serves all rooms, which keeps them on one series;
        // otherwise Arrange stays null.
        Realtime = new RealtimeService(
            new RoomContext(rules, Clock, new RoomAccounts(database), Pushes, new Settlements(MatchResults.SettleAsync, options.Log), options.Log)
            {
                Arrange = options.IsExhibition ? new ExhibitionPlans(rules).Next : null,
            },
            Random);
    }

    public ServicesOptions Options { get; }

    public GameRules Rules { get; }

    /// <summary>
    /// Owned by the host, which disposes of it last, after the rooms and the application have
    /// stopped.
    /// </summary>
    public Database Database { get; }

    /// <summary>
    /// Made from the time of the options, so whoever moves that time moves it for everything that
    /// shares this clock.
    /// </summary>
    public ServerClock Clock { get; }

    /// <summary>The generator of the options, for any thread.</summary>
    public Random Random { get; }

    public ChestSlots ChestSlots { get; }

    public ChestContents ChestContents { get; }

    public ItemGrants ItemGrants { get; }

    public QuestTracker Quests { get; }

    public Campaign Campaign { get; }

    public PushSockets Pushes { get; }

    public ClanNews ClanNews { get; }

    /// <summary>
    /// The host also runs its FollowCalendarAsync in the background until it stops.
    /// </summary>
    public ClanStandings ClanStandings { get; }

    /// <summary>Where rooms hand over their matches.</summary>
    public MatchResults MatchResults { get; }

    /// <summary>
    /// The host drives its deadlines with a timer, unless the options turn that off, and stops it
    /// before the application.
    /// </summary>
    public RealtimeService Realtime { get; }

    /// <summary>
    /// Must run after UseWebSockets has been added, or no request would be recognised as a
    /// websocket below.
    /// </summary>
    public void Map(WebApplication application)
    {
        var router = new ServiceRouter(application, Database);
        RootRoutes.Map(application, router, Rules);
        // Only this exact path is the socket; the game service's HTTP routes continue it with
        // paths of their own.
        MapSocket($"/{ERestServiceType.game}/api", Pushes.ServeAsync);
        MapSocket(RootPath.Realtime, context => RealtimeSocket.ServeAsync(context, Realtime));
        MapSocket(RootPath.Chat, new ChatService(Rules, Clock, Database).ServeAsync);

        IRoutes[] subjects =
        [
            new AccountRoutes(this),
            new CardRoutes(this),
            new ChestRoutes(this),
            new ClanRoutes(this),
            new DailyRewardRoutes(this),
            new FriendRoutes(this),
            new GameRoutes(this),
            new ProgressionRoutes(this),
            new QuestRoutes(this),
            new ShopRoutes(this),
            new VideoRewards(this),
        ];
        // The subjects are kept alive by the handlers they register, as no field holds them.
        Array.ForEach(subjects, subject => subject.Map(router));

        // Only a websocket gets through; any other request is refused.
        void MapSocket(string path, RequestDelegate serve) => application.Map(path, context =>
        {
            if (context.WebSockets.IsWebSocketRequest)
            {
                // The task must last as long as the socket, because the server ends the connection
                // once the handler completes.
                return serve(context);
            }

            context.Response.StatusCode = StatusCodes.Status400BadRequest;
            return Task.CompletedTask;
        });
    }
}
