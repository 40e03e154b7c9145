/*
 * Checks the clan chat and the statuses of players through socket connections to a server started
 * for each test. Person acts through the web routes, founding clans and making friends, while
 * ChatLink speaks to the chat, and the tests look at how the one changes what the other hears.
 * Accounts are numbered from 1001 in the order of joining, so expected texts can name them
 * outright. SayAsync without arguments collects what has come since the last reading.
 */
using System.Diagnostics;
using Fennow.Protocol.Backend;
using Fennow.Protocol.Backend.Account;
using Fennow.Protocol.Backend.Chat;
using Fennow.Protocol.Backend.Social;

namespace Fennow.Server.Tests.Social;

public class ChatTests
{
    private const string Channel = "Guild_1";

    [Fact]
    public async Task Members_hear_every_line_and_their_own_and_nobody_else_has_a_part_in_it()
    {
        await using var services = await TestServices.StartAsync();
        var (ann, bob) = (await Person.JoinAsync(services, "Ann"), await Person.JoinAsync(services, "Bob"));
        var clan = await ann.FoundAsync("Owls");
        using var anns = await ChatLink.ConnectAsync(services, ann);
        using var bobs = await ChatLink.ConnectAsync(services, bob);

        Assert.Equal("refused, refused 'let me in': NotMember", await bobs.SayAsync(Subscribe(), Line("let me in")));
        // The brackets hold the history, still empty; then the line comes back to its sender with
        // the bad word masked and the markup untouched.
        Assert.Equal("[], 1001: Oh *, <b>hi</b> 🦉", await anns.SayAsync(Subscribe(), Line("Oh Shit, <b>hi</b> 🦉")));
        await bob.JoinClanAsync(clan);
        Assert.Equal("[1001: Oh *, <b>hi</b> 🦉], 1002: hello", await bobs.SayAsync(Subscribe(), Line("hello")));
        // Ann leaves the channel but not the clan, so she may still write: Bob hears the line and
        // she does not.
        Assert.Equal("1002: hello", await anns.SayAsync(new ChatUnsubscribe { channel = Channel }, Line("unheard")));
        Assert.Equal("1001: unheard", await bobs.SayAsync());

        await ann.KickAsync(bob);
        await anns.SayAsync(Line("secret"));
        // Losing the membership ends Bob's subscription too: he gets the refusal but not the
        // secret line.
        Assert.Equal("refused 'wait': NotMember", await bobs.SayAsync(Line("wait")));
    }

    [Fact]
    public async Task Lines_are_limited_in_length_and_pace_and_the_last_ones_outlive_a_restart()
    {
        await using var services = await TestServices.StartAsync("""{"clan": {"maxChatMessage": 3}}""");
        var ann = await Person.JoinAsync(services, "Ann");
        await ann.FoundAsync("Owls");
        using var before = await ChatLink.ConnectAsync(services, ann);

        // The empty line is refused as well, but InShort shows neither text nor reason for it.
        Assert.Equal(
            $"refused '{new string('x', 201)}': Unreadable, refused 'two\nlines': Unreadable, refused, refused ' \u200B\u3164 ': Unreadable, refused 'turned \u202Eround': Unreadable",
            await before.SayAsync(Line(new string('x', 201)), Line("two\nlines"), Line(""), Line(" \u200B\u3164 "), Line("turned \u202Eround")));
        // The unreadable lines above do not count towards the pace: five more are taken, one of
        // them with the full 200 characters, before the sixth is too fast. Ann has not subscribed,
        // so she does not hear those that are taken.
        Assert.Equal("refused 'dropped': TooFast", await before.SayAsync(Line(new string('x', 200)), Line("2"), Line("3"), Line("4"), Line("5"), Line("dropped")));
        services.Pass(TimeSpan.FromSeconds(5));
        Assert.Equal("", await before.SayAsync(Line("6")));

        await services.RestartAsync();
        using var after = await ChatLink.ConnectAsync(services, ann);
        // maxChatMessage leaves the last three lines. The dropped one was not stored, or it would
        // stand between 5 and 6.
        Assert.Equal("[1001: 4, 1001: 5, 1001: 6], [1001: 6]", await after.SayAsync(Subscribe(), Subscribe(history: 1)));
    }

    [Fact]
    public async Task Who_sends_without_end_is_slowed_down_and_not_put_out()
    {
        await using var services = await TestServices.StartAsync("""{"host": {"workPerSecond": 400}}""");
        using var chat = await ChatLink.ConnectAsync(services, await Person.JoinAsync(services, "Ann"));

        var began = Stopwatch.GetTimestamp();
        Assert.Equal("", await chat.SayAsync([.. Enumerable.Repeat(new ChatUnsubscribe { channel = Channel }, 900)]));
        // If a message is one piece of work, 900 at 400 a second take about two seconds, so a
        // bound of one leaves room. The end mark that came back shows that the connection has
        // lasted.
        Assert.True(Stopwatch.GetElapsedTime(began) > TimeSpan.FromSeconds(1));
    }

    [Fact]
    public async Task A_text_comes_back_through_the_filter_that_also_judges_names()
    {
        await using var services = await TestServices.StartAsync();
        var ann = await Person.JoinAsync(services, "Ann");
        using var chat = await ChatLink.ConnectAsync(services, ann);

        string[] texts = ["Night  Owls!", "", "shitake dispute", "SHIT_1 CABRÓN Scheiße, merde"];
        // Whole words are judged, whatever their case: shitake passes, while an underscore ends a
        // word, so SHIT_1 is caught. A masked word becomes a single star, and spaces and
        // punctuation stay.
        Assert.Equal(
            "0 'Night  Owls!', 1 '', 2 'shitake dispute', 3 '*_1 * *, *'",
            await chat.SayAsync([.. texts.Select((text, index) => new ChatTextCheck { number = index, text = text })]));
        Assert.Equal("INVALID_VALUE", await ann.TryAsync(WebServiceURL.SetUsername.With(new UpdateUsernameRequest { username = "Mr Shit" })));
    }

    [Fact]
    public async Task Friends_hear_a_status_at_once_and_at_each_change_and_strangers_never()
    {
        await using var services = await TestServices.StartAsync();
        var (ann, bob, cat) = (await Person.JoinAsync(services, "Ann"), await Person.JoinAsync(services, "Bob"), await Person.JoinAsync(services, "Cat"));
        await ann.TryAsync(WebServiceURL.AddFriend.With(new AddFriendRequest { userName = "Bob" }));
        await bob.TryAsync(WebServiceURL.AddFriend.With(new AddFriendRequest { userName = "Ann" }));
        using var anns = await ChatLink.ConnectAsync(services, ann);
        using var cats = await ChatLink.ConnectAsync(services, cat);
        // 1002 is named twice and answered once; 1003 is no friend and gets no answer.
        Assert.Equal("1002 Offline", await anns.SayAsync(new ChatFollow { users = ["1002", "1002", "1003"] }));

        using var first = await ChatLink.ConnectAsync(services, bob);
        await first.SayAsync(new ChatStatus { user = "1001", status = EUserOnlineStatus.Away, message = "tea" });
        // Bob put Ann's number into his status, yet it arrives as 1002: the sender is taken from
        // the connection.
        Assert.Equal("1002 Online, 1002 Away tea", await anns.SayAsync());

        // The end of the connection that was replaced does not count.
        var second = await ChatLink.ConnectAsync(services, bob);
        Assert.Null(await first.NextAsync());
        // No Offline came in between, and the new connection has turned Away back into Online.
        Assert.Equal("1002 Online", await anns.SayAsync());
        second.Dispose();
        // The chat notices a closed socket in its own time, so this waits for the next record; an
        // end mark from SayAsync could come back first.
        Assert.Equal("1002 Offline", ChatLink.InShort(await anns.NextAsync()));

        await anns.SayAsync(new ChatUnfollow { users = ["1002"] });
        using var third = await ChatLink.ConnectAsync(services, bob);
        // Returns once the chat has dealt with Bob's arrival, so that Ann's silence below is not
        // just a look too early.
        await third.SayAsync();
        Assert.Equal("", await anns.SayAsync());
    }

    [Fact]
    public async Task A_status_that_changes_without_end_reaches_the_others_only_now_and_then()
    {
        await using var services = await TestServices.StartAsync();
        var (ann, bob) = (await Person.JoinAsync(services, "Ann"), await Person.JoinAsync(services, "Bob"));
        await bob.JoinClanAsync(await ann.FoundAsync("Owls"));
        using var bobs = await ChatLink.ConnectAsync(services, bob);
        await bobs.SayAsync(new ChatFollow { users = [$"{ann.Id}"] });

        // A new connection does not begin a new count.
        for (var i = 0; i < 10; i++)
        {
            using var anns = await ChatLink.ConnectAsync(services, ann);
            Assert.Equal("", await anns.SayAsync([.. Enumerable.Range(0, 50).Select(static number => new ChatStatus { status = EUserOnlineStatus.Away, message = $"{number}" })]));
        }

        // 500 changes were sent in all. Split gives one piece more than there are Aways, so
        // between 19 and 99 must have come through: far fewer than were sent, but not none.
        Assert.InRange((await bobs.SayAsync()).Split("Away").Length, 20, 100);
    }

    [Fact]
    public async Task Nobody_gets_in_under_another_name_or_without_a_session()
    {
        await using var services = await TestServices.StartAsync();
        var (ann, bob) = (await Person.JoinAsync(services, "Ann"), await Person.JoinAsync(services, "Bob"));
        Action<ChatConnect>[] faults = [hello => hello.userId = $"{bob.Id}", hello => hello.token = "", hello => hello.appId = "other", hello => hello.appVersion = "2"];

        // A fresh hello for each fault keeps the faults from adding up, so a refusal belongs to
        // one spoiled field.
        foreach (var spoil in faults)
        {
            var hello = ann.Hello();
            spoil(hello);
            using var chat = await ChatLink.OpenAsync(services, hello);
            Assert.Null(await chat.NextAsync());
        }
    }

    private static ChatSubscribe Subscribe(int history = 50) => new() { channel = Channel, history = history };

    private static ChatPublish Line(string text) => new() { channel = Channel, text = text };
}
