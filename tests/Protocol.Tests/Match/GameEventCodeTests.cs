/*
 * Pins the numbers and keys by which match events and properties are addressed, and the removal of
 * cards from a deck. Event codes follow from the order of a list and property keys from a prefix,
 * an id and a short name, so reordering or renaming changes what is exchanged.
 */
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;
using Fennow.Protocol.Match.Commands;
using Fennow.Protocol.Match.State;

namespace Fennow.Protocol.Tests.Match;

public class GameEventCodeTests
{
    [Fact]
    public void A_code_is_its_place_in_the_list()
    {
        var codes = GameEventCode.All();

        Assert.Equal(26, codes.Length);
        // Each code equals its index, so an entry inserted in the middle would shift the codes
        // after it. The checks for move at 2 and lockDeckCard at 25 would show that.
        Assert.Equal(Enumerable.Range(0, 26), codes.Select(code => (int)(byte)code));
        Assert.Equal(["ping", "emote"], codes.Where(code => !code.Queue).Select(code => code.DebugName));
        Assert.Equal("Code: 2, DebugName: move, Type: MoveCommandDto", GameEventCode.Get(typeof(MoveCommandDto)).ToString());
        Assert.Equal(25, GameEventCode.lockDeckCard.Code);
    }

    [Fact]
    public void An_unknown_code_has_no_event()
    {
        // 26 is the first number past the list. TryGet answers false and SafeDebugName gives a
        // fallback text, while Get throws.
        Assert.False(GameEventCode.TryGet(26, out _));
        Assert.False(GameEventCode.TryGet(typeof(EmptyCommandDto), out _));
        Assert.Equal("Unknown GameEventCode", GameEventCode.SafeDebugName(26));
        Assert.Throws<KeyNotFoundException>(() => GameEventCode.Get(26));
    }

    [Fact]
    public void Values_of_players_and_entities_have_keys_of_their_own()
    {
        Assert.Equal("p2-ma", PlayerProperties.GetPlayerPropertyKey(new PlayerId(2), PlayerProperties.Mana));
        Assert.Equal("p255-de", PlayerProperties.GetPlayerPropertyKey(PlayerId.Ai, PlayerProperties.Deck));
        Assert.Equal("e-17", RoomProperties.GetEntityPropertyKey(new EntityId(17), RoomProperties.EntityInfo));
        Assert.Equal(RoomProperties.ClockCycle, RoomProperties.GetByName("dnc"));
        Assert.Null(RoomProperties.GetByName("xx"));
    }

    [Fact]
    public void A_deck_loses_only_the_first_of_two_equal_cards()
    {
        var deck = new Deck { cards = [new(new SpellId(1)), new(new SpellId(2)), new(new SpellId(1), 4)] };

        // Cards are matched by id alone: the first card with id 1 goes and the later one with its
        // extra value stays. Removing id 9, which is not in the deck, changes nothing.
        deck.Remove(new SpellId(1));
        deck.Remove(new SpellId(9));

        Assert.Equal([new SpellId(2), new SpellId(1)], deck.ids);
    }
}
