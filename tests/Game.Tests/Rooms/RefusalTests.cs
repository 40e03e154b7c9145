/*
 * Sends the rooms what they must not accept and checks that neither the match nor the other player
 * notices. The tests cover events that break a rule, floods, cut or altered bytes, rejoins with
 * the wrong token and connections that do not sign in. Time passes only when the fixture runs, so
 * a test sends first, runs the rooms and then looks at what the clients heard. Several tests end
 * with a valid action, to show that the room still works after all the refusals.
 */
using Fennow.Game.Match.Protocol.Client;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;
using Fennow.Protocol.Match.Commands;
using Fennow.Protocol.Match.Realtime;
using Fennow.Protocol.Match.State;

namespace Fennow.Game.Tests.Rooms;

public class RefusalTests
{
    [Fact]
    public void An_event_that_fails_a_check_changes_nothing_and_reaches_nobody()
    {
        using var rooms = new RoomFixture();
        var (ann, bob) = rooms.BeginMatch();
        rooms.Run(10);
        var nobody = new EntityId(99);
        // A card Ann owns but has not drawn.
        var inPile = ann.Own.cards!.Except(ann.Hand).First();
        // Ids 10 to 507, which makes 498 entities in one command. The row that uses them counts on
        // three being on the board already.
        var crowd = Enumerable.Range(10, 498).SelectMany(id => ann.Summon(id).entities!);
        var giant = ann.Summon(4);
        // The board has 63 tiles, 0 to 62, in rows of nine. So 64 tiles are one too many, 63 is
        // the first number off the board, and the step from 8 to 9 leaves one row for the next.
        giant.entities![0].tiles = new ushort[64];
        (string What, Guest Sender, BaseCommandDto Command, PlayerId? Owner)[] refused =
        [
            ("in another's name", bob, Move(ann.Hero, 1, 2), ann.Id),
            ("an emote in another's name", bob, new EmoteDto(), ann.Id),
            ("a forfeit in another's name", ann, new ForfeitGameDto(), bob.Id),
            ("in the name of a bot that is not there", ann, new PlayerReadyCommandDto(), PlayerId.Ai),
            ("out of turn", bob, Move(bob.Hero, 1, 2), null),
            ("another's turn ended", bob, new EndTurnCommandDto { turnNumber = 0 }, null),
            ("a turn that is not the current one", ann, new EndTurnCommandDto { turnNumber = 2 }, null),
            ("another's unit", ann, Move(bob.Hero, 1, 2), null),
            ("a unit that is not there", ann, Move(nobody, 1, 2), null),
            ("a path over the edge", ann, Move(ann.Hero, 1, 45, 2), null),
            ("a path that leaps", ann, Move(ann.Hero, 1, 3), null),
            ("a path over the edge to the next row", ann, Move(ann.Hero, 8, 9), null),
            ("a path longer than any unit's", ann, Move(ann.Hero, [.. Enumerable.Range(0, 18).Select(static step => step % 2)]), null),
            ("a path that stops beyond its end", ann, new MoveCommandDto { entityId = ann.Hero, path = new TilePath([1, 2], 2) }, null),
            ("a target off the board", ann, new MoveAndCastCommandDto { caster = ann.Hero, path = new TilePath([1]), targets = [-1] }, null),
            ("a card of the pile", ann, ann.Card(inPile, manaCost: 1), null),
            ("a card of the pile as an ability", ann, new CastSpellCommandDto { caster = ann.Hero, targets = [5], spellId = inPile, type = ESpellType.Ability }, null),
            ("a card as an attack", ann, new MoveAndCastCommandDto { caster = ann.Hero, path = new TilePath([1]), targets = [5], spellId = ann.Hand[0] }, null),
            ("a report of the listener", bob, new UpdateEntityHealthDto { id = ann.Hero, health = 1 }, ann.Id),
            ("an id that is taken", ann, ann.Summon(3), null),
            ("a third hero", ann, ann.Summon(4, EEntityType.Hero), null),
            ("a summon off the board", ann, ann.Summon(4, tile: 63), null),
            ("the 501st entity", ann, new CreateEntityCommandDto { entities = [.. crowd] }, null),
            ("an entity on more tiles than there are", ann, giant, null),
            ("a living hero destroyed", ann, new DestroyEntityCommandDto { ids = [new EntityId(3), bob.Hero] }, null),
            ("a position off the board", ann, new UpdateEntityPositionDto { id = ann.Hero, tile = 63 }, null),
            ("the statuses of nobody", ann, new UpdateEntityStatusesDto { id = nobody, statuses = [] }, null),
            ("the actions of nobody", ann, new UpdateEntityActionsDtos { entries = [new() { id = ann.Hero }, new() { id = nobody }] }, null),
            ("the actions of one unit twice", ann, new UpdateEntityActionsDtos { entries = [new() { id = ann.Hero }, new() { id = ann.Hero }] }, null),
            ("more statuses than anybody bears", ann, new UpdateEntityStatusesDto { id = ann.Hero, statuses = [.. Enumerable.Repeat(new StatusInfo(), 51)] }, null),
            ("more targets than tiles", ann, new MoveAndCastCommandDto { caster = ann.Hero, path = new TilePath([1]), targets = new int[64] }, null),
            ("the mana of nobody", ann, new UpdateManaDto { playerId = PlayerId.Gaia, delta = 1 }, null),
            ("a second board", ann, ann.BuildBoard(), null),
            ("a token", ann, new SendUserInfoDto { token = ann.Login.Token }, null),
            ("the room's own: the end", ann, new GameOverDto { winner = ann.Id }, null),
            ("the room's own: a turn", ann, new StartTurnCommandDto { turnNumber = 1 }, null),
            ("nobody's: a pause", ann, new PauseCommandDto { isPause = true }, null),
        ];

        List<byte> dropped = [];
        // Collects the codes of the events the room has thrown away, in the order in which they
        // came.
        rooms.Services.Rooms.EventDropped += dropped.Add;

        foreach (var (what, sender, command, owner) in refused)
        {
            // Rows without an owner are sent in the sender's own name; the others claim the name
            // given there.
            rooms.Send(sender, command, owner);
            // Nothing is cleared between the rows, so the first one that gets through to either
            // player stops the test and is named in the message.
            Assert.True(ann.Heard.Count + bob.Heard.Count == 0, what);
        }

        // Silence alone could also mean that an event never arrived. One dropped code for each
        // row, in the same order, shows that the room received and refused them all.
        Assert.Equal(refused.Select(row => GameEventCode.Get(row.Command.GetType()).Code), dropped);

        // The room's own table, which a rejoin brings, is still what the other client has.
        bob.Link.Cut();
        // The link is mended before the rejoin, which needs it; Bob then gets his table anew from
        // the room, while Ann still has the one she built up herself.
        bob.Link.Mend();
        rooms.Run();
        bob.Library.ReconnectAndRejoin();
        rooms.Run();
        Assert.Equal(ann.Table, bob.Table);
        // The first row sent this very path in Ann's name and was refused. From Ann it passes, so
        // it is still her turn and her hero has not been moved.
        rooms.Send(ann, Move(ann.Hero, 1, 2));
        Assert.IsType<MoveCommandDto>(Assert.Single(bob.Events));
    }

    [Fact]
    public void The_opponent_gets_a_few_emotes_a_second_and_only_what_belongs_to_them()
    {
        using var rooms = new RoomFixture();
        var (ann, bob) = rooms.BeginMatch();
        var emote = Serializer.SerializeCommand(new EmoteDto { args = new MessageArgs { owner = ann.Id } });
        List<int> lengths = [];
        // The library's own event is used because it gives the raw content, whose length is what
        // matters here.
        bob.Library.EventReceived += (_, content, _) => lengths.Add(content.Length);

        for (var i = 0; i < 20; i++)
        {
            // Each emote is followed by 1,000 bytes that do not belong to it.
            ann.Library.RaiseEvent(GameEventCode.emote, [.. emote, .. new byte[1000]]);
        }

        rooms.Run(5);
        ann.Send(new EmoteDto());
        rooms.Run();

        // Of 21 emotes six arrive, each as long as the bare command: the bytes behind it have been
        // cut off.
        Assert.Equal(Enumerable.Repeat(emote.Length, 6), lengths);
    }

    [Fact]
    public void Nobody_is_hurt_before_the_first_turn()
    {
        using var rooms = new RoomFixture();
        var (ann, bob) = rooms.Meet(holdAt: EMatchmakingStep.GameReady);

        // Bob is still held before the gate, so no turn has begun. The match later reaches turn 1
        // without an outcome, which shows that the blow was dropped and not merely put off.
        rooms.Kill(ann, bob.Id);
        bob.PassGate();
        rooms.RunUntil(() => bob.Turn == 1);

        Assert.Null(bob.Outcome);
    }

    [Fact]
    public void Cut_events_change_nothing_and_mutated_ones_never_fail_the_room()
    {
        using var rooms = new RoomFixture();
        var (ann, bob) = rooms.BeginMatch();
        BaseCommandDto[] commands =
        [
            Move(ann.Hero, 1, 2), ann.Card(ann.Hand[0]), ann.Summon(4), ann.BuildBoard(), new DestroyEntityCommandDto { ids = [new EntityId(3)] },
            new UpdateEntityStatusesDto { id = ann.Hero, statuses = [new StatusInfo()] }, new ChangeTimeDto { clockStep = int.MaxValue },
            new UpdateEntityActionsDtos { entries = [new() { id = ann.Hero }] }, new PickCollectableDto { playerId = ann.Id, type = ECollectableType.Gem },
            new LockDeckCardDto { deckOwner = bob.Id, lockCount = 1 }, new UpdateManaDto { playerId = bob.Id, delta = 1 },
        ];
        // Ann is named as the owner throughout, so that a cut event is not refused merely for
        // lacking one.
        Array.ForEach(commands, command => command.args = new MessageArgs { owner = ann.Id });
        var events = commands.Select(command => (Code: GameEventCode.Get(command.GetType()).Code, Bytes: Serializer.SerializeCommand(command))).ToList();

        // Each command is sent in all its shorter lengths, from no bytes at all to all but the
        // last. The whole one is left out, since it could be valid.
        events.ForEach(whole => Raise(whole.Code, Enumerable.Range(0, whole.Bytes.Length).Select(length => whole.Bytes[..length])));
        // A complete command under code 200 must not get through either.
        Raise(200, [events[0].Bytes]);
        Assert.Empty(bob.Heard);

        var random = new Random(1);
        // Some altered commands remain valid and may be relayed, so here the test asks only that
        // the room survives and that what it passes on still has its args.
        events.ForEach(whole => Raise(whole.Code, Enumerable.Range(0, 400).Select(_ => Mutated(whole.Bytes, random))));
        // If nothing had been relayed, the check of all events below would pass without looking at
        // one.
        Assert.NotEmpty(bob.Events);
        Assert.All(bob.Events, relayed => Assert.NotNull(relayed.args));

        rooms.Send(bob, new ForfeitGameDto());
        // The room still takes a forfeit and reports the winner, so none of the altered events has
        // brought it down.
        Assert.True(ann.Login.ResultOf(ann.Library.Room!.Name)!.winner);

        void Raise(byte code, IEnumerable<byte[]> contents)
        {
            contents.ToList().ForEach(content => ann.Library.RaiseEvent(code, content));
            rooms.Run(1);
        }
    }

    [Fact]
    public void Cut_and_mutated_messages_end_at_most_their_own_connection()
    {
        using var rooms = new RoomFixture();
        var (ann, bob) = rooms.BeginMatch();
        // The stranger has an account but no place in the match. The rejoin message below names
        // Ann's room with this stranger's token, so it cannot take over her place.
        var (link, stranger) = (rooms.Services.Rooms.AddLink(), Login.OfNewPlayer(rooms.Services.Host.Root));
        var random = new Random(2);
        ClientMessage[] messages =
        [
            new ClientMessage.JoinRandomRoom(ScriptedClient.AnyNewPlayer), new ClientMessage.CreateRoom(new RoomOptions { plugin = PluginName.StandardMatch }),
            new ClientMessage.RaiseEvent(0, [1, 2]), new ClientMessage.SetOpen(true), new ClientMessage.Rejoin(ann.Library.Room!.Name, stranger.Token),
        ];

        foreach (var bytes in messages.Select(Serializer.Serialize))
        {
            for (var length = 0; length < bytes.Length; length++)
            {
                // A cut message has to close the connection. An altered one may still be valid, so
                // its result is not looked at; it must only leave the others alone.
                Assert.True(EndsTheConnection(bytes[..length]));
                EndsTheConnection(Mutated(bytes, random));
            }
        }

        Assert.Empty(bob.Heard);
        Assert.True(ann.Library.IsInRoom);

        bool EndsTheConnection(byte[] message)
        {
            using var connection = link.Open(stranger.RoomsAddress);
            // Signing in comes first, as otherwise the connection would be closed for that and not
            // for the message under test.
            connection.Send(Serializer.Serialize<ClientMessage>(new ClientMessage.Connect("1.0", stranger.Token)));
            connection.Send(message);
            rooms.Run();
            // Exactly two answers in this order. They are drained before HasEnded is asked,
            // because a MemoryConnection has not ended while messages are waiting.
            return Drain(connection) is [ServiceMessage.Connected, ServiceMessage.Closed] && connection.HasEnded;
        }
    }

    [Fact]
    public void Only_the_account_that_holds_a_place_can_rejoin_and_it_replaces_a_connection_that_seems_alive()
    {
        using var rooms = new RoomFixture();
        var (ann, bob) = rooms.BeginMatch();
        var room = ann.Library.Room!.Name;
        var elsewhere = rooms.BeginAgainstBot(PluginName.StandardMatch);

        // A valid token without a place in the room is answered with Closed, an unknown token with
        // AuthenticationFailed. Neither may disturb the connection that holds the place.
        Assert.IsType<ServiceMessage.Closed>(Rejoin(room, elsewhere.Login.Token));
        Assert.IsType<ServiceMessage.AuthenticationFailed>(Rejoin(room, "guessed"));
        Assert.IsType<ServiceMessage.Closed>(Rejoin(elsewhere.Library.Room!.Name, ann.Login.Token));
        Assert.Empty(ann.Heard.Concat(bob.Heard).Concat(elsewhere.Heard));

        // With the right token the new connection gets the same actor number, and the old one is
        // ended although it was never cut. Bob hears nothing of the change.
        Assert.Equal(ann.Id.Id, Assert.IsType<ServiceMessage.Joined>(Rejoin(room, ann.Login.Token)).ActorNumber);
        Assert.Equal(["lost 1043", "disconnected"], ann.Heard);
        Assert.Empty(bob.Heard);

        ServiceMessage Rejoin(string name, string token)
        {
            var connection = rooms.Services.Rooms.AddLink().Open(ann.Login.RoomsAddress);
            connection.Send(Serializer.Serialize<ClientMessage>(new ClientMessage.Rejoin(name, token)));
            rooms.Run();
            return Assert.Single(Drain(connection));
        }
    }

    [Fact]
    public void A_connection_is_closed_that_asks_before_it_has_connected_or_never_connects()
    {
        using var rooms = new RoomFixture("""{"push": {"authSeconds": 3}}""");
        var link = rooms.Services.Rooms.AddLink();
        // Both are opened at the same moment, so the limit of 3 seconds runs out for both
        // together.
        var (hasty, idle) = (link.Open(""), link.Open(""));

        hasty.Send(Serializer.Serialize<ClientMessage>(new ClientMessage.JoinRandomRoom(ScriptedClient.AnyNewPlayer)));
        // At 2.9 seconds only the hasty one is closed, so that was for its message and not for the
        // time. The further 0.2 seconds bring the idle one to 3.1, past the limit.
        rooms.Run(2.9);
        Assert.IsType<ServiceMessage.Closed>(Assert.Single(Drain(hasty)));
        Assert.Empty(Drain(idle));

        rooms.Run(0.2);
        Assert.IsType<ServiceMessage.Closed>(Assert.Single(Drain(idle)));
        Assert.True(hasty.HasEnded && idle.HasEnded);
    }

    private static MoveCommandDto Move(EntityId unit, params int[] tiles) => new() { entityId = unit, path = new TilePath(tiles) };

    private static byte[] Mutated(byte[] bytes, Random random)
    {
        const byte Nil = 0xC0;
        // A copy, as the caller alters the same bytes again and again.
        byte[] mutated = [.. bytes];
        // One byte is replaced: by Nil in one case out of four, otherwise by any value, which may
        // happen to be the old one. The array must not be empty, or there is no byte to index.
        mutated[random.Next(mutated.Length)] = random.Next(4) == 0 ? Nil : (byte)random.Next(256);
        return mutated;
    }

    private static List<ServiceMessage> Drain(IRealtimeConnection connection)
    {
        List<ServiceMessage> messages = [];
        // Receive gives null once nothing is waiting, which ends the loop; it does not wait for
        // more, so the rooms have to run first.
        while (connection.Receive() is { } bytes)
        {
            messages.Add(Serializer.Deserialize<ServiceMessage>(bytes).Value!);
        }

        return messages;
    }
}
