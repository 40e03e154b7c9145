/*
 * Drives the realtime client through real connections to the rooms and checks the notices it
 * gives, the causes of a loss, rejoining and the server time. Most tests use a RoomFixture, whose
 * Run moves clients and server on together and whose Link can be cut, silenced, delayed or mended.
 * Each scripted client collects its notices in Heard, so both their order and the absence of
 * others can be compared. One test instead lets a host run in real time and has to dispatch the
 * client itself.
 */
using System.Net.WebSockets;
using Fennow.Engine;
using Fennow.Game.Match.Protocol.Client;
using Fennow.Game.Tests.Rooms;
using Fennow.Protocol.Backend;
using Fennow.Protocol.Match;
using Fennow.Protocol.Match.Commands;
using Fennow.Protocol.Match.Realtime;
using Fennow.Server.Hosting;
using Fennow.Server.Rooms;

namespace Fennow.Game.Tests.Match.Protocol;

public class RealtimeClientTests
{
    [Fact]
    public void Notices_come_in_their_order_and_none_of_a_room_after_it_was_left()
    {
        using var rooms = new RoomFixture(isInMemory: false);
        var (ann, bob, _) = (rooms.Connect(), rooms.Connect(), rooms.Connect());
        // Ann goes no further than this step, so the room is still gathering players when Bob
        // leaves and can fall back to RoomCreated.
        ann.HoldsAt = EMatchmakingStep.UsersJoined;

        // There is no room yet, so this fails and Ann creates one, which Bob's search then finds.
        ann.Library.JoinRandomRoom(ScriptedClient.AnyNewPlayer);
        ann.Create(PluginName.StandardMatch, secondsBeforeBot: 9);
        bob.Library.JoinRandomRoom(ScriptedClient.AnyNewPlayer);
        rooms.Run();
        ann.Send(new EmoteDto());
        // Bob leaves before another frame has run, so whatever the room still sends him, such as
        // the emote, must not turn up in his notices.
        bob.Library.LeaveRoom();
        rooms.Run();
        ann.Library.Disconnect();
        Assert.False(ann.Library.IsConnected);
        rooms.Run();

        Assert.Equal(
            [
                "connected", "random join failed NoRoomFound", "created", "joined", "RoomCreated", "entered 2", "UsersJoined", "left 2",
                "RoomCreated", "disconnected",
            ],
            ann.Heard);
        Assert.Equal(["connected", "joined", "UsersJoined"], bob.Heard);
    }

    [Theory]
    [InlineData("token", 0, "authentication failed", "connecting failed 32767")]
    [InlineData("address", 0, "connecting failed 1023")]
    [InlineData("silence", 10, "connecting failed 1023")]
    public void A_connection_that_does_not_come_about_tells_why(string fault, double seconds, params string[] heard)
    {
        using var rooms = new RoomFixture(isInMemory: false);
        var login = Login.OfNewPlayer(rooms.Services.Host.Root);
        // Each fault spoils one thing: the token, the address, or, with an intact login, the link
        // once connecting has begun.
        var ann = rooms.Add(fault switch
        {
            "token" => login with { Token = "guessed" },
            "address" => login with { Root = login.Root + "/nowhere" },
            _ => login,
        });

        ann.Connect();
        if (fault == "silence")
        {
            ann.Link.CutSilently();
        }

        // RunUntil gives the seconds that passed; the tolerance leaves room for one frame of a
        // tenth of a second.
        Assert.Equal(seconds, rooms.RunUntil(() => ann.Heard.Count > 0), 0.11);
        // One more second, so that a notice too many would be heard.
        rooms.Run(1);
        Assert.Equal(heard, ann.Heard);
    }

    [Theory]
    [InlineData("the socket breaks", 1040, 0)]
    [InlineData("silence", 1040, 10)]
    [InlineData("a message too long", 1043, 0)]
    public void Each_loss_has_its_cause_and_only_a_lost_connection_allows_a_rejoin(string loss, int cause, double seconds)
    {
        using var rooms = new RoomFixture(isInMemory: false);
        var ann = rooms.BeginAgainstBot(PluginName.StandardMatch);
        // The last case sends a payload that already has the longest permitted size, so the
        // message around it goes over the limit.
        Action act = loss switch
        {
            "the socket breaks" => ann.Link.Cut,
            "silence" => ann.Link.CutSilently,
            _ => () => ann.Library.RaiseEvent(GameEventCode.emote, new byte[ClientMessage.LongestBytes]),
        };
        act();

        Assert.Equal(seconds, rooms.RunUntil(() => !ann.Library.IsConnected), 0.11);

        Assert.Equal([$"lost {cause}", "disconnected"], ann.Heard);
        Assert.Equal((false, 0), (ann.Library.IsInRoom, ann.Turn));
        // Cause 1040 leaves the way back open, whereas after 1043 the call refuses and returns
        // false.
        Assert.Equal(cause == 1040, ann.Library.ReconnectAndRejoin());
    }

    [Fact]
    public void A_rejoin_that_was_asked_for_once_succeeds_after_twenty_seconds_without_a_connection()
    {
        using var rooms = new RoomFixture(isInMemory: false);
        var (ann, bob) = rooms.BeginMatch();
        // Asked for once per loss, and only one loss is heard, so the repeated attempts are the
        // client's own.
        ann.Library.ConnectionLost += _ => ann.Library.ReconnectAndRejoin();

        ann.Link.CutSilently();
        rooms.Run(15);
        // Ann has no connection by now, so this must be lost and not be delivered after the
        // rejoin; Bob's turn is still 0 below.
        rooms.EndTurn(ann);
        rooms.Run(5);
        ann.Link.Mend();

        // The link was down for 20 seconds, about 10 of them after the loss was noticed, and still
        // an attempt follows within about a second of mending.
        Assert.InRange(rooms.RunUntil(() => ann.Library.IsInRoom), 0, 1.1);
        // Before "joined" Ann hears of the room's properties all at once, with the same keys that
        // Bob holds.
        Assert.Equal(["lost 1040", "disconnected", $"[{string.Join(' ', bob.Library.Room!.Properties.Keys)}]", "joined"], ann.Heard);
        rooms.Run(1);
        Assert.Equal(0, bob.Turn);
        rooms.EndTurn(ann);
        Assert.Equal(1, bob.Turn);
    }

    [Theory]
    [InlineData(false, "lost 1043", "disconnected")]
    [InlineData(true, "disconnected")]
    public void The_attempts_to_rejoin_end_with_a_refusal_or_when_the_game_disconnects(bool disconnects, params string[] heard)
    {
        using var rooms = new RoomFixture(isInMemory: false);
        var ann = rooms.BeginAgainstBot(PluginName.StandardMatch);
        ann.Link.Cut();
        rooms.Run();
        // Drops the notices of the cut itself, so that only what the attempts lead to is compared.
        ann.Forget();

        ann.Library.ReconnectAndRejoin();
        // After 41 seconds the attempts end in a refusal; after 5 they are still going on and the
        // game breaks them off.
        rooms.Run(disconnects ? 5 : 41);
        if (disconnects)
        {
            ann.Library.Disconnect();
        }

        // The way is open again, so an attempt that had outlived Disconnect would get through and
        // be heard.
        ann.Link.Mend();
        rooms.Run(5);

        Assert.Equal(heard, ann.Heard);
        Assert.False(ann.Library.ReconnectAndRejoin());
    }

    [Fact]
    public void The_server_time_runs_evenly_across_its_wrap_whatever_the_delay_does()
    {
        using var rooms = new RoomFixture(isInMemory: false);
        var server = rooms.Services.Host.Services.Clock;
        // Moves the clock to 5000 milliseconds before the largest int. The cast to long keeps the
        // subtraction from overflowing.
        rooms.Services.RunFrame((int.MaxValue - (long)server.Timestamp - 5000) / 1000d);
        var ann = rooms.Connect();
        Assert.True(ann.Library.ServerTime > 0);

        for (var frame = 0; frame < 150; frame++)
        {
            var before = ann.Library.ServerTime;
            // The delay climbs from 0 to 900 milliseconds in steps of 150 and drops back every
            // seventh frame.
            ann.Link.Delay = TimeSpan.FromMilliseconds(frame % 7 * 150);
            rooms.Run();
            // Unchecked subtraction stays right across the wrap: from int.MaxValue - 49 to
            // int.MinValue + 50 it gives 100.
            Assert.InRange(unchecked(ann.Library.ServerTime - before), 99, 101);
            Assert.InRange(unchecked(ann.Library.ServerTime - server.Timestamp), -100, 100);
        }

        // 150 frames of 100 milliseconds make 15 seconds, well past the wrap, so the time has
        // become negative.
        Assert.True(ann.Library.ServerTime < 0);
    }

    [Fact]
    public void A_whole_game_reaches_the_rooms_at_the_address_of_its_services_and_an_idle_frame_allocates_nothing()
    {
        using var game = RunningGame.InMenu();
        var client = RealtimeClient.OfGame;
        client.Connect("1.0", Login.OfNewPlayer(game.Services.Host.Root).Token);
        game.Run();
        client.CreateRoom(new RoomOptions { plugin = "CampaignMatch_1001" });
        game.Run();
        Assert.True(client.IsInRoom);
        Assert.Contains("GET " + RootPath.Realtime, game.Proxy.Requests);

        // The counter covers this thread only, so the exchange and the dispatch are called
        // directly here, without the rest of a game's frame.
        var before = GC.GetAllocatedBytesForCurrentThread();
        game.Services.Rooms.Exchange();
        ((RealtimeClient)client).Dispatch();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);

        // The client losing its connection with the proxy shows that its traffic goes through it.
        game.Proxy.Cut();
        game.Run();
        Assert.False(client.IsConnected);
    }

    [Fact]
    public async Task In_real_time_the_host_drives_the_rooms_itself_and_closes_them_without_a_result_when_it_stops()
    {
        var folder = Directory.CreateTempSubdirectory("fennow-services-").FullName;
        await File.WriteAllTextAsync(Path.Combine(folder, "services.json"), """{"match": {"scriptedBotTurnMs": 20}, "newUser": {"onboardingStep": 1}}""");
        // Port 0 lets the system pick a free port, so the address is known only from the host's
        // Root once it has started.
        var options = new ServicesOptions(folder) { Port = 0 };
        var host = await ServicesHost.StartAsync(options);
        using var proxy = new TestProxy(new Uri(host.Root));
        var login = Login.OfNewPlayer(proxy.Root);
        var ann = new ScriptedClient(login, host, new ManualClock(), () => new SocketConnection(login.RoomsAddress));
        List<EDisconnectCause> losses = [];
        ann.Library.ConnectionLost += losses.Add;
        ann.Library.ConnectedToMaster += () => ann.Create(PluginName.FtueMatch);
        ann.Received += command =>
        {
            // Ends each turn numbered below 3 in its owner's name, whoever that is; later turns
            // get no answer from here.
            if (command is StartTurnCommandDto { turnNumber: < 3 and var turn, args.owner: var owner })
            {
                ann.Send(new EndTurnCommandDto { turnNumber = turn }, owner);
            }
        };

        ann.Connect();
        WaitUntil(() => ann.Turn == 4);
        proxy.Cut();
        // The loss must have been noticed before the rejoin is asked for, as there is nothing to
        // rejoin while the client believes itself connected.
        WaitUntil(() => losses.Count == 1);
        proxy.Mend();
        ann.Library.ReconnectAndRejoin();
        WaitUntil(() => ann.Library.IsInRoom);
        await host.DisposeAsync();
        WaitUntil(() => losses.Count == 2);

        Assert.Equal([EDisconnectCause.ClientTimeout, EDisconnectCause.DisconnectedByServerLogic], losses);
        await using (var restarted = await ServicesHost.StartAsync(options))
        {
            // The restarted host works on the same folder but may have another address; it must
            // know no result for the room that was closed.
            Assert.Null((login with { Root = restarted.Root }).ResultOf(ann.Library.Room!.Name));
        }

        Directory.Delete(folder, recursive: true);

        // Nothing else dispatches this client, so each look at the condition first delivers what
        // has arrived. Running out of patience fails the test.
        void WaitUntil(Func<bool> isReached) => Assert.True(SpinWait.SpinUntil(
            () =>
            {
                ann.Library.Dispatch();
                return isReached();
            },
            RunningServices.Patience));
    }

    [Fact]
    public async Task A_client_that_does_not_read_what_it_is_sent_loses_its_connection()
    {
        using var rooms = new RoomFixture(isInMemory: false);
        var (_, bob) = rooms.BeginMatch();
        using var deaf = new ClientWebSocket();
        var accepted = new TaskCompletionSource<Peer>(TaskCreationOptions.RunContinuationsAsynchronously);
        // Subscribed before connecting, or the peer could be accepted unnoticed.
        rooms.Services.Host.Services.Realtime.Accepted += accepted.SetResult;
        await deaf.ConnectAsync(new Uri(bob.Login.RoomsAddress), CancellationToken.None);
        var rejoin = Serializer.Serialize<ClientMessage>(new ClientMessage.Rejoin(bob.Library.Room!.Name, bob.Login.Token));
        await deaf.SendAsync(rejoin, WebSocketMessageType.Binary, endOfMessage: true, CancellationToken.None);
        var peer = await accepted.Task;
        // An account that is set shows that the rejoin has been read, so the peer counts as a
        // known player before the flood begins.
        Assert.True(SpinWait.SpinUntil(() => peer.Account != 0, RunningServices.Patience));

        // The clock stands still, so silence cannot be the reason.
        for (var i = 0; i < 900; i++)
        {
            // 900 messages of 40,000 bytes are 36 million bytes, which pile up because the socket
            // is never read.
            peer.Send(new ServiceMessage.GameEvent(GameEventCode.emote, new byte[40_000], Sender: 0));
        }

        Assert.True(SpinWait.SpinUntil(() => !peer.IsOpen, RunningServices.Patience));
    }
}
