/*
 * Reads the mana and deck modules of a small match while the tests write the room's state, and
 * checks that both follow it. Each test begins its own match and drives it through the local room
 * and client.
 */
using Fennow.Game.Match.Flow.Deck;
using Fennow.Game.Match.Flow.Mana;
using Fennow.Game.Match.Spells;
using Fennow.Game.Samples.Matches;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match.State;

namespace Fennow.Game.Tests.Match.Flow;

public sealed class ManaAndHandTests
{
    [Fact]
    public void Mana_is_what_the_room_has_written_and_each_write_is_told_once()
    {
        using var match = DrawnMatch.OnBoard("flat 5x5").Begin();
        var mana = match.Module<IManaModule>();
        match.Run(match.Local.Resync());
        List<int> heard = [];
        mana.ManaChange.AddListener(player => heard.Add(player.Id));

        // Nothing is counted ahead: the opponent still shows 5 after this call, and 5 - 2 = 3 only
        // once the match has settled.
        mana.AddMana(LocalMatch.Second, -2);
        Assert.Equal(5, mana.OpponentMana);
        match.Settle();
        match.Local.Room.SetMana(LocalMatch.First, 5);
        Assert.Equal((5, 3), (mana.Mana, mana.OpponentMana));
        match.Local.End();
        // Written after the end, so it is neither heard nor shown.
        match.Local.Room.SetMana(LocalMatch.First, 4);

        Assert.Equal([2, 1], heard);
        Assert.Equal((0, 0), (mana.Mana, mana.OpponentMana));
    }

    [Fact]
    public void A_card_can_be_used_when_it_is_in_the_hand_and_this_client_has_begun_its_turn_of_unlocking()
    {
        using var match = DrawnMatch.OnBoard("flat 5x5").Begin();
        var deck = match.Module<IInGameDeckModule>();
        SpellId[] cards = [new("free"), new("locked"), new("twice"), new("absent")];
        // The second argument is the unlocking turn. "twice" lies here locked until 9 and also
        // unlocked, and one usable copy is enough.
        match.Local.Client.Set(LocalMatch.First, PlayerProperties.Deck, new Deck { cards = [new(cards[0]), new(cards[1], 1), new(cards[2], 9), new(cards[2])] });
        // The turn number alone does not free "locked"; this client must first begin the turn,
        // through NextTurn.
        match.Local.Client.Set(RoomProperties.TimerState, new() { turnNumber = 1 });

        Assert.Equal(["free", "twice"], Usable());
        match.NextTurn();
        Assert.Equal(["free", "locked", "twice"], Usable());
        match.Local.Client.Set(LocalMatch.First, PlayerProperties.Deck, null);
        Assert.Empty(Usable());

        IEnumerable<string> Usable() => cards.Where(card => deck.CanUseCard(card) == EUserActionError.None).Select(card => card.Name);
    }
}
