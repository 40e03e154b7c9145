/*
 * Checks PhotonProperties on a room filled by hand: typed reading of values by key, and listeners
 * for single keys. The room's Set both stores a value and sets off the listeners.
 */
using Fennow.Game.Match.Protocol.Properties;
using Fennow.Game.Samples.Matches;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match.State;

namespace Fennow.Game.Tests.Match.Protocol;

public sealed class PhotonPropertiesTests
{
    [Fact]
    public void Values_are_read_by_their_keys_and_one_that_is_absent_or_broken_is_nothing()
    {
        using var game = new TestGame();
        var room = new HandFilledRoom();
        var properties = new PhotonProperties(room);
        room.Set("p2-ma", (byte)3);
        room.Set(new EntityId(17), RoomProperties.EntityInfo, new EntityInfo { health = 40 });
        room.Set("ts", new byte[] { 0xc1 });
        // Text where a yes-or-no value is expected; it must read as false instead of throwing.
        room.Set("p2-rd", "yes");

        Assert.Equal((3, 40), (properties.GetPlayerProperty(new PlayerId(2), PlayerProperties.Mana), properties.GetEntityProperty(new EntityId(17))!.health));
        Assert.Null(properties.GetStatusProperty(new EntityId(17)));
        // An absent value is no fault and leaves no log entry. This has to be checked before the
        // two broken values are read, as each of them logs one.
        Assert.Empty(game.Log);
        Assert.Null(properties.GetRoomProperty(RoomProperties.TimerState));
        Assert.False(properties.GetPlayerProperty(new PlayerId(2), PlayerProperties.PlayerReady));
        Assert.Equal(2, game.Log.Count(entry => entry.Message.Contains("cannot be read")));
    }

    [Fact]
    public void A_listener_hears_each_write_of_its_key_until_it_is_removed_or_the_match_ends()
    {
        using var game = new TestGame();
        var room = new HandFilledRoom();
        var properties = new PhotonProperties(room);
        var heard = 0;
        // Registered first, so the listeners after it are heard only if its exception is caught.
        properties.AddRoomPropertyListener(RoomProperties.SetupComplete, () => throw new InvalidOperationException("It keeps nobody from hearing."));
        properties.AddRoomPropertyListener(RoomProperties.SetupComplete, Hear);
        properties.AddRoomPropertyListener(RoomProperties.SetupComplete, Hear);
        properties.AddPlayerPropertyListener(new PlayerId(1), PlayerProperties.Mana, Hear);

        // Hear was added twice for the same key and counts twice; the write for player 2 does not
        // reach the listener of player 1.
        Assert.Equal((2, 1, 0), (HeardOf("sc"), HeardOf("p1-ma"), HeardOf("p2-ma")));
        properties.RemoveRoomPropertyListener(RoomProperties.SetupComplete, Hear);
        properties.RemovePlayerPropertyListener(new PlayerId(1), PlayerProperties.Mana, Hear);
        // Removing takes away one registration, so of the two one is left.
        Assert.Equal((1, 0), (HeardOf("sc"), HeardOf("p1-ma")));
        properties.Reset();
        Assert.Equal(0, HeardOf("sc"));

        void Hear() => heard++;

        // Counts the calls made during a single write, which works because listeners are called
        // before Set returns.
        int HeardOf(string key)
        {
            heard = 0;
            room.Set(key, true);
            return heard;
        }
    }
}
