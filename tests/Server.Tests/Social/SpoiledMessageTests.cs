/*
 * Sends damaged forms of valid web requests and chat messages and checks that each is refused and
 * leaves the database as it was. Spoil derives the damaged forms from the valid JSON, and
 * Everything turns the whole database into one text to compare before and after. The valid message
 * is sent last and must succeed, which shows that the damage alone caused the refusals.
 */
using System.Text.Json.Nodes;
using Fennow.Protocol.Backend;
using Fennow.Protocol.Backend.Chat;
using Fennow.Protocol.Backend.Social;
using Fennow.Protocol.Json;

namespace Fennow.Server.Tests.Social;

/// <summary>Each message here would be granted as it is. Cut short, or with one value that cannot be, it must change nothing.</summary>
public class SpoiledMessageTests
{
    /// <summary>
    /// A negative number, one too large for 64 bits, a fraction, and three values that are no
    /// numbers at all.
    /// </summary>
    private static readonly string[] impossibleNumbers = ["-7", "99999999999999999999", "1.5", "\"x\"", "null", "[]"];
    /// <summary>
    /// An escaped zero character, an object, a nested list, and a text of 300 characters.
    /// </summary>
    private static readonly string[] impossibleTexts = ["\"\\u0000\"", "{}", "[[]]", $"\"{new string('x', 300)}\""];

    [Fact]
    public async Task Requests_are_refused()
    {
        await using var services = await TestServices.StartAsync();
        var (ann, bob) = (await Person.JoinAsync(services, "Ann"), await Person.JoinAsync(services, "Bob"));
        var (cat, dan) = (await Person.JoinAsync(services, "Cat"), await Person.JoinAsync(services, "Dan"));
        // The clan is private so that Bob's request to join leaves an application for Ann to
        // accept in the next entry.
        var clan = await ann.FoundAsync("Owls", GuildType.PRIVATE);
        (Person Sender, WebCallInfo Request)[] requests =
        [
            (bob, WebServiceURL.GuildJoin.With(new JoinGuildRequest { guildId = clan })),
            (ann, WebServiceURL.GuildApplication.With(new ProcessGuildJoinRequest { userId = bob.Id, accepted = true })),
            (ann, WebServiceURL.GuildUpdateUser.With(new ChangeGuildMemberRankRequest { userId = bob.Id, newRank = GuildRank.OFFICER })),
            (ann, WebServiceURL.GuildUpdate.With(new UpdateGuildCriteriaRequest { icon = 1, location = 1 })),
            (ann, WebServiceURL.GuildKickUser.With(new KickOutGuildMemberRequest { userId = bob.Id })),
            (cat, WebServiceURL.GuildCreate.With(Person.Charter("Larks"))),
            (cat, WebServiceURL.AddFriend.With(new AddFriendRequest { userName = "Dan" })),
            (dan, WebServiceURL.UpdateFriend.With(new UpdateFriendRelationRequest { targetUserId = cat.Id, newStatus = FriendStatus.ACCEPTED })),
        ];

        // The order of the entries matters: each valid request, once granted, prepares a later
        // one. Bob must have applied before he is accepted, and be a member before he is promoted
        // or removed; Cat must have asked Dan before he accepts. The snapshot is therefore taken
        // anew each time.
        foreach (var (sender, request) in requests)
        {
            var before = Everything(services);
            foreach (var spoiled in Spoil(JSonConverter.ToJSon(request.Body!)))
            {
                var (status, _) = await sender.Client.RawAsync(request, spoiled);
                Assert.True(status == 422, $"{status} for {request.Method} {request.url} {spoiled}");
            }

            Assert.Equal(before, Everything(services));
            Assert.Equal("OK", await sender.TryAsync(request));
        }

        var untouched = Everything(services);
        // These routes carry their numbers in the address and not in a body, so the values are
        // filled in there.
        foreach (var number in impossibleNumbers)
        {
            Assert.Equal(422, (await ann.Client.RefusedAsync(WebServiceURL.GuildTradeFormat.Fill(number))).httpStatus);
            Assert.Equal(422, (await ann.Client.RefusedAsync(WebServiceURL.GuildGiveFormat.Fill(number, 1))).httpStatus);
            Assert.Equal(422, (await ann.Client.RefusedAsync(WebServiceURL.GuildMemberLeaderboardFormat.Fill(clan, number, number))).httpStatus);
        }

        Assert.Equal(untouched, Everything(services));
    }

    [Fact]
    public async Task Chat_messages_are_refused_and_the_connection_goes_on()
    {
        await using var services = await TestServices.StartAsync("""{"host": {"workPerSecond": 100000}}""");
        var ann = await Person.JoinAsync(services, "Ann");
        var channel = ChatNames.OfClan(await ann.FoundAsync("Owls"));
        using var chat = await ChatLink.ConnectAsync(services, ann);
        object[] messages =
        [
            new ChatSubscribe { channel = channel, history = 5 },
            new ChatPublish { channel = channel, text = "hello" },
            new ChatFollow { users = ["1001"] },
        ];

        var before = Everything(services);
        // Both are whole and well formed, but not for a client to send here: a line under another
        // sender's id, and a second greeting on an open connection.
        string[] strangers = [ChatEnvelope.Pack(new ChatLine { channel = channel, sender = "7", text = "forged" }), ChatEnvelope.Pack(ann.Hello())];
        foreach (var spoiled in messages.SelectMany(message => Spoil(ChatEnvelope.Pack(message))).Concat(strangers))
        {
            Assert.True((await chat.SayAsync(spoiled)).StartsWith("refused"), spoiled);
        }

        Assert.Equal(before, Everything(services));
        // The same connection still works. The empty history shows that no spoiled or forged line
        // was kept, and 1001 is Ann's own id.
        Assert.Equal("[], 1001: hello, 1001 Online", await chat.SayAsync(messages));
    }

    private static IEnumerable<string> Spoil(string json)
    {
        // Every beginning from one character up to all but the last: {"a":1} has 7 characters and
        // gives 6 cuts, none of which closes the object.
        var cut = Enumerable.Range(1, json.Length - 1).Select(length => json[..length]);
        // Chat messages hold their members inside "payload", web requests at the top.
        var whole = JsonNode.Parse(json)!;
        // Replaces one member at a time. The last character of its JSON tells the kind: a quote
        // for text, a bracket for a list, an "e" for true or false, anything else a number. So
        // "guildId":12 becomes "guildId":-7 and so on. The rebuilt text must match the JSON
        // exactly, spacing included; otherwise nothing is replaced and the valid message goes out.
        var mutated =
            from member in (whole["payload"] ?? whole).AsObject()
            let sound = $"\"{member.Key}\":{member.Value!.ToJsonString()}"
            from value in sound.EndsWith('"') ? impossibleTexts : sound.EndsWith(']') ? ["[\"x\"]", "[null]", "{}"] : sound.EndsWith('e') ? ["\"x\"", "[]"] : impossibleNumbers
            select json.Replace(sound, $"\"{member.Key}\":{value}");
        return cut.Concat(mutated);
    }

    /// <summary>
    /// Table names come from the database's own schema, so a new table is compared without a change
    /// here.
    /// </summary>
    private static string Everything(TestServices services) => services.Services.Database.Read(state => string.Join('\n', state
        .Rows(table => table.GetString(0), "SELECT name FROM sqlite_schema WHERE type = 'table'")
        .SelectMany(table => state.Rows(row => string.Join('|', Enumerable.Range(0, row.FieldCount).Select(row.GetValue)), $"SELECT * FROM {table}"))));
}
