/*
 * Gives the social tests a player who can act through the web services, read his pushes and be
 * changed directly in the database. JoinAsync prepares him fully; the short methods then send one
 * request each and mostly return the code from TryAsync, so that refusals can be compared as text.
 * PlayAsync and ChangeAsync go round the web services to reach a wanted state quickly. Pushes
 * arrive on one socket and are used up by reading.
 */
using Fennow.Protocol.Backend;
using Fennow.Protocol.Backend.Account;
using Fennow.Protocol.Backend.Chat;
using Fennow.Protocol.Backend.Push;
using Fennow.Protocol.Backend.Social;
using Fennow.Protocol.Json;
using Fennow.Protocol.Match;
using Fennow.Server.Accounts;
using Fennow.Server.Matches;
using Fennow.Server.Players;

namespace Fennow.Server.Tests.Social;

/// <summary>A named player who listens to his pushes, and is far enough to found a clan.</summary>
internal sealed class Person(TestServices services, TestClient client, TestSocket pushes)
{
    public TestClient Client => client;

    public int Id => client.Id;

    /// <summary>
    /// Reads the database at each use, so it shows what has been saved by then.
    /// </summary>
    public Player Stored => services.Services.Database.Read(state => state.Player(Id))!;

    public static async Task<Person> JoinAsync(TestServices services, string name, int trophies = 0)
    {
        var client = await services.JoinAsync();
        await client.SendAsync(WebServiceURL.SetUsername.With(new UpdateUsernameRequest { username = name }));
        var person = new Person(services, client, await client.ListenAsync());
        await person.ChangeAsync(player => (player.Level, player.Gold, player.Matches.Trophies) = (3, 1500, trophies));
        // Without this step the player would still count as a newcomer, for whom only half of the
        // places in clans and friend lists are open.
        await services.Services.Database.ChangeAsync<object>(state =>
        {
            Newcomers.Remove(state, client.Id);
            return default;
        });
        // Waits until the server itself counts the client as a listener, so that no test sends a
        // push before that. After 30 seconds the test fails instead of hanging.
        Assert.True(SpinWait.SpinUntil(() => services.Services.Pushes.IsListening(client.Id), TimeSpan.FromSeconds(30)));
        return person;
    }

    public static CreateGuildRequest Charter(string name, GuildType type = GuildType.PUBLIC, int minimum = 0, int location = 1) =>
        new() { name = name, description = "For all.", icon = 5, type = type, minimumRankingPoint = minimum, location = location };

    public Task ChangeAsync(Action<Player> change) => services.Services.Database.ChangeAsync<Player>(state =>
    {
        change(state.Player(Id)!);
        return default;
    });

    /// <returns>"OK", or the code of the refusal.</returns>
    public async Task<string> TryAsync(WebCallInfo route)
    {
        var (status, text) = await client.RawAsync(route);
        // A refusal without an ErrorInfo gives its status as text, for example "422", so a test
        // still shows what came back.
        return status == 200 ? "OK" : (JSonConverter.ToObject<ServerException>(text)?.payload as ErrorInfo)?.errorCode ?? $"{status}";
    }

    public async Task<long> FoundAsync(string name, GuildType type = GuildType.PUBLIC, int minimum = 0, int location = 1) =>
        (await client.SendAsync(WebServiceURL.GuildCreate.With(Charter(name, type, minimum, location)))).id;

    public Task<GuildDto> ClanAsync() => client.SendAsync(WebServiceURL.GuildFull);

    public Task<string> JoinClanAsync(long clan) => TryAsync(WebServiceURL.GuildJoin.With(new JoinGuildRequest { guildId = clan }));

    public Task<string> AnswerAsync(Person applicant, bool accepted) =>
        TryAsync(WebServiceURL.GuildApplication.With(new ProcessGuildJoinRequest { userId = applicant.Id, accepted = accepted }));

    public Task<string> RankAsync(Person member, GuildRank rank) =>
        TryAsync(WebServiceURL.GuildUpdateUser.With(new ChangeGuildMemberRankRequest { userId = member.Id, newRank = rank }));

    public Task<string> KickAsync(Person member) => TryAsync(WebServiceURL.GuildKickUser.With(new KickOutGuildMemberRequest { userId = member.Id }));

    public Task<string> AskAsync(long card) => TryAsync(WebServiceURL.GuildTradeFormat.Fill(card));

    public Task<string> GiveAsync(Person asker) => TryAsync(WebServiceURL.GuildGiveFormat.Fill(asker.Id, 1));

    /// <summary>
    /// Settles a finished match without playing one. The new id makes each call a match of its own;
    /// with wins false no winner is named.
    /// </summary>
    public Task PlayAsync(bool wins) => services.Services.MatchResults.SettleAsync(new MatchEnd(
        $"{Guid.NewGuid()}", PluginName.StandardMatch, EEndGameCondition.KillHero, wins ? Id : null, [new(Id, 1) { HasMovedOn = true }]));

    /// <summary>All that was pushed since the last call.</summary>
    public async Task<List<object>> PushesAsync()
    {
        // Pushes keep their order, so one more marks the end.
        await services.Services.Database.ChangeAsync<object>(state =>
        {
            services.Services.Pushes.Send(state, Id, new Acknowledge());
            return default;
        });
        var records = new List<object>();
        // The marker is taken off the socket but not listed, so a quiet time gives an empty list
        // and later pushes wait for the next call. Calls for one person must not overlap, since
        // one could take the other's marker.
        while (await NextPushAsync() is not Acknowledge and var record)
        {
            records.Add(record);
        }

        return records;
    }

    /// <summary>
    /// Takes just one push, the oldest unread; call PushesAsync first if only what follows matters.
    /// </summary>
    public async Task<object> NextPushAsync() => (await pushes.NextAsync())!.payload!;

    /// <summary>The same by their kinds: "MemberJoined GuildLeaderboardUpdate".</summary>
    public async Task<string> HeardAsync() => Kinds(await PushesAsync());

    /// <summary>
    /// A GuildObjectiveUpdatedDto becomes "GuildObjectiveUpdated". The order of arrival is kept.
    /// </summary>
    public static string Kinds(IEnumerable<object?> records) =>
        string.Join(' ', records.Select(record => record!.GetType().Name.Replace("Event", "").Replace("Dto", "")));

    public ChatConnect Hello() => new() { appId = "local", appVersion = ChatConnect.Version, userId = $"{Id}", token = client.Token };
}
