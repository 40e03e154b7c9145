/*
 * Checks the game's socket against a local server that pushes raw JSON texts and notes what the
 * client sends back. Open sets a token, opens the socket and waits for the authentication text, so
 * that text comes first in Server.Heard and acknowledgements follow it. PushCoins sends coin
 * records; the listeners set up in the constructor collect them in coins and count the openings.
 * Server and game run side by side, so the tests step the game with RunUntil or Pass until the
 * expected counts are reached, and then compare contents.
 */
using Fennow.Engine;
using Fennow.Game.Backend;
using Fennow.Game.Core.Modules;
using Fennow.Protocol.Backend;
using Fennow.Protocol.Backend.Progression;

namespace Fennow.Game.Tests.Backend;

public sealed class PushTests : BackendFixture
{
    private readonly List<int> coins = [];
    private int openings;

    public PushTests()
    {
        Network.SocketEvents.AddListener<TapjoyDoubleCoinResponse>(record => coins.Add(record.coins));
        Network.OnSocketOpened += () => openings++;
    }

    [Fact]
    public void Each_new_message_is_acknowledged_and_handed_over_once_and_repeats_are_dropped()
    {
        Open();

        // 27 takes the place of 7 in the filter.
        PushCoins(7, 7, 8, 27, 7);
        RunUntil(() => coins.Count == 4);
        // The filter also forgets with time: after this pause the 8 is accepted a second time.
        Pass(121);
        PushCoins(8);
        // Six texts are one authentication and five acknowledgements; the dropped 7 got none.
        RunUntil(() => coins.Count == 5 && Server.Heard.Count == 6);

        Assert.Equal([7, 8, 27, 7, 8], coins);
        Assert.Equal(coins.Select(Acknowledgement), Server.Heard.Skip(1));
        Assert.Single(Logged, "SOCKET:: Ignoring message id 7. Already received.");
    }

    [Fact]
    public void What_cannot_be_read_or_handled_does_not_stop_the_pushes()
    {
        Network.SocketEvents.AddListener<GiveCampaignReplayRewardResponse>(_ => throw new InvalidOperationException("A faulty listener"));
        Open();

        Server.Push("{ no json");
        Server.Push("""{"id":1,"type":"Unheard","payload":{}}""");
        Server.Push("""{"id":2,"type":"UserJoinedRoom","payload":{}}""");
        Server.Push("""{"id":3,"type":"GiveCampaignReplayRewardResponse","payload":{}}""");
        PushCoins(4);
        // Four texts are the authentication and the acknowledgements of 2, 3 and 4. A message
        // without a listener, or with one that throws, is still acknowledged, but id 1 with its
        // unknown type is not.
        RunUntil(() => coins.Count == 1 && Server.Heard.Count == 4);

        Assert.Equal(new[] { 2, 3, 4 }.Select(Acknowledgement), Server.Heard.Skip(1));
        Assert.Contains("No Callback for response of type : UserJoinedRoom", Logged);
        Assert.Equal([LogLevel.Error, LogLevel.Error, LogLevel.Exception], Game.Log.Select(entry => entry.Level).Where(level => level >= LogLevel.Error));
    }

    [Fact]
    public void A_flood_is_taken_frame_by_frame_and_a_message_without_an_end_ends_the_connection()
    {
        Open();
        PushCoins([.. Enumerable.Range(1, 250)]);
        // The ids 1 to 250 are distinct, so the repeat filter drops none of them. At 100 records a
        // frame at most, 250 need at least three frames; a frame in which nothing has arrived yet
        // is allowed and counted too.
        var frames = 0;
        for (; coins.Count < 250; frames++)
        {
            var before = coins.Count;
            Pass(0);
            Assert.InRange(coins.Count - before, 0, 100);
        }

        Assert.True(frames > 2);
        Server.Push(new string(' ', 2_000_000));
        RunUntil(() => Logged.Any(line => line.StartsWith("SOCKET:: OnError")));
    }

    [Fact]
    public void A_pushed_refusal_is_told_with_its_code()
    {
        var codes = new List<string?>();
        Network.SocketEvents.OnServerException += refusal => codes.Add(refusal.payload.errorCode);
        Open();

        Server.Push("""{"id":1,"type":"ServerExceptionResponse","payload":{"type":"ErrorInfo","payload":{"errorCode":"GUILD_FULL"}}}""");

        RunUntil(() => codes.Count == 1);
        Assert.Equal(["GUILD_FULL"], codes);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_dropped_socket_reopens_and_still_knows_its_messages(bool isLongAfterOpening)
    {
        Open();
        PushCoins(1);
        // Waiting for the acknowledgement of 1 makes sure that the client knows this message
        // before the socket drops.
        RunUntil(() => Server.Heard.Count == 2);
        Pass(isLongAfterOpening ? 60 : 0);

        Server.DropSocket();
        RunUntil(() => Logged.Any(line => line.StartsWith("SOCKET:: OnError")));
        // After a long connection the socket must come back without a further pause; after a short
        // one the test grants it 5 more.
        Pass(isLongAfterOpening ? 0 : 5);
        RunUntil(() => Server.Heard.Count == 3);
        // The third text came over the new socket, so Push now writes to that one. The 1 is a
        // repeat from before the drop, which leaves 1 and 2 in coins.
        PushCoins(1, 2);
        RunUntil(() => coins.Count == 2);

        Assert.Equal(Authentication(isReconnection: true), Server.Heard.ElementAt(2));
        Assert.Equal([1, 2], coins);
        Assert.Equal(2, openings);
    }

    [Fact]
    public void A_refused_reconnection_is_followed_by_a_first_connection()
    {
        Open();

        Server.Push("""{"id":1,"type":"SocketExceptionResponse","payload":{"code":"RECONNECTION_NOT_PERMITTED"}}""");
        RunUntil(() => Logged.Contains("SOCKET:: MessageId: 1\n"));
        Pass(5);
        // Open has already caused one such text, so the second shows that the client stopped
        // asking for a reconnection.
        RunUntil(() => Server.Heard.Count(Authentication(isReconnection: false).Equals) == 2);
    }

    [Fact]
    public void Another_user_gets_a_socket_of_their_own_also_right_after_an_opening()
    {
        Open();

        NetworkCom.SetToken("xyz");
        Network.OpenSocket(ERestServiceType.game);
        Pass(5);

        RunUntil(() => Server.Heard.Any(static text => text.Contains("xyz")));
    }

    [Fact]
    public void The_return_to_the_game_opens_the_socket_once_but_not_before_login_and_start()
    {
        // There is no token yet, so this opens nothing. The token alone does not suffice either:
        // the first return, before EndStartUp, leaves the count at 0.
        Network.OpenSocket(ERestServiceType.game);
        NetworkCom.SetToken("abc");
        Return();
        Assert.Equal(0, openings);

        GameEngine.EndStartUp();
        Return();
        Assert.Equal(1, openings);

        void Return()
        {
            Game.Platform.Application.SetMinimized(true);
            Game.Platform.Application.SetMinimized(false);
            Pass(0);
        }
    }

    private static string Acknowledgement(int id) => $$"""{"id":{{id}},"type":"Acknowledge","payload":null}""";

    /// <summary>
    /// Compared as exact text, so the order of the fields matters. The bool is spelled out because
    /// C# would format it as "True", which is not JSON.
    /// </summary>
    private static string Authentication(bool isReconnection) =>
        $$$"""{"id":0,"type":"AuthRequest","payload":{"token":"abc","isReconnection":{{{(isReconnection ? "true" : "false")}}}}}""";

    private void Open()
    {
        NetworkCom.SetToken("abc");
        Network.OpenSocket(ERestServiceType.game);
        RunUntil(() => !Server.Heard.IsEmpty);
        Assert.Equal([Authentication(isReconnection: false)], Server.Heard);
    }

    /// <summary>
    /// The id is also the coin amount, so coins shows which messages were handed over and in what
    /// order.
    /// </summary>
    private void PushCoins(params int[] ids) =>
        Array.ForEach(ids, id => Server.Push($$$"""{"id":{{{id}}},"type":"TapjoyDoubleCoinResponse","payload":{"coins":{{{id}}}}}"""));
}
