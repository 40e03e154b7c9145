/*
 * Plays matches from turn 0 on and checks how the room ends turns, books mana and cards, and keeps
 * or relays what clients report. BeginMatch returns the first to play as ann, so she has the even
 * turns and bob the odd ones, and both have forgotten the set-up. Sending through the fixture also
 * runs a frame, after which the answer can be read; sending through a guest only queues, so
 * several commands share the next frame. Results are read from the room's properties and from what
 * each guest has heard.
 */
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;
using Fennow.Protocol.Match.Commands;
using Fennow.Protocol.Match.State;

namespace Fennow.Game.Tests.Rooms;

public class TurnTests
{
    /// <summary>
    /// The first free id, after two heroes and the gem.
    /// </summary>
    private static readonly EntityId hireling = new(4);

    [Fact]
    public void A_turn_ends_by_hand_or_by_the_clock_and_the_next_brings_actions_mana_and_a_step_of_the_day()
    {
        using var rooms = new RoomFixture();
        var (ann, bob) = rooms.BeginMatch();
        var dawn = Day(ann).effectiveCycle;
        Assert.Equal((2, 5), (ann.Mana, bob.Mana));

        rooms.Send(ann, new UpdateManaDto { playerId = bob.Id, delta = -3 });
        bob.Forget();
        rooms.EndTurn(ann);
        Assert.Equal(["endTurn", "[pp]", $"[e-1 e-2 p{bob.Id.Id}-ma dnc ts]", "updateEntityAction", "startTurn"], bob.Heard);
        // The room does not send ann's own command back to her.
        Assert.DoesNotContain("endTurn", ann.Forget());
        // Relayed and own events of the room are numbered in one row without gaps. The ids are
        // compared with the first one because the count has been running since the set-up.
        Assert.Equal([0, 1, 2], bob.Events.Select(command => command.args!.id - bob.Events[0].args!.id));
        Assert.Equal((1, 2, 2, dawn + 1), (bob.Turn, ann.Mana, bob.Mana, Day(bob).effectiveCycle));
        var actions = bob.Events.OfType<UpdateEntityActionsDtos>().Single().entries!.ToDictionary(entry => entry.id, entry => entry.availableActions);
        Assert.Equal((EPlayerActionType.None, EPlayerActionType.All), (actions[ann.Hero], actions[bob.Hero]));
        Assert.All(actions, entry => Assert.Equal(entry.Value, ann.Read(entry.Key, RoomProperties.EntityInfo)!.availableActions));

        // Nobody ends this turn by hand, so it lasts its full 45 seconds, give or take a frame.
        Assert.Equal(45, rooms.RunUntil(() => ann.Turn == 2), 0.11);
        Assert.Equal(("endTurn", 4, 2), (ann.Heard[0], ann.Mana, bob.Mana));

        // Two waits, because four turns of 45 seconds are 180, and RunUntil gives up at 120.
        rooms.RunUntil(() => ann.Turn == 4);
        rooms.RunUntil(() => ann.Turn == 6);
        // Ann had 4 in turn 2 and has 5 two turns of hers later: mana stops rising there.
        Assert.Equal((5, 5), (ann.Mana, bob.Mana));
    }

    [Theory]
    [InlineData(1, 48)]
    [InlineData(4, 55)]
    public void A_turn_waits_for_an_action_of_its_last_moment_but_not_beyond_the_grace(int reports, double endsAfter)
    {
        using var rooms = new RoomFixture();
        var (ann, bob) = rooms.BeginMatch();
        var began = rooms.Services.Clock.RealTime;

        rooms.Run(40);
        // One report comes at about 43 seconds and the turn ends at 48, five after it. Four come
        // at about 43, 46, 49 and 52; five after the last would be 57, but the turn ends at 55,
        // ten beyond its 45.
        for (var i = 0; i < reports; i++)
        {
            rooms.Run(3);
            rooms.Send(ann, new UpdateManaDto { playerId = bob.Id, delta = -1 });
        }

        rooms.RunUntil(() => bob.Turn == 1);
        Assert.Equal(endsAfter, rooms.Services.Clock.RealTime - began, 0.7);
    }

    [Theory]
    [InlineData(-1)]
    [InlineData(1)]
    public void Turns_and_connections_last_as_long_when_the_date_is_changed(int days)
    {
        using var rooms = new RoomFixture();
        var (ann, bob) = rooms.BeginMatch();

        rooms.Run(10);
        rooms.Services.SetDate(TimeSpan.FromDays(days));
        // What is left of 45 seconds after ten, whether the date went a day back or forward.
        Assert.Equal(35, rooms.RunUntil(() => bob.Turn == 1), 0.21);

        bob.Link.Cut();
        Assert.Equal(40, rooms.RunUntil(() => ann.Outcome is not null), 0.21);
    }

    [Fact]
    public void A_clock_that_leaps_ends_one_turn()
    {
        using var rooms = new RoomFixture();
        var (ann, bob) = rooms.BeginMatch();

        // What they send now arrives after the leap, and keeps them from being counted as silent.
        ann.Send(new PingCommandDto());
        bob.Send(new PingCommandDto());
        rooms.Services.RunFrame(600);
        rooms.Run(1);

        // The leap of 600 seconds would hold 13 turns of 45, yet the room ends only the one that
        // was running.
        Assert.Equal(1, ann.Turn);
    }

    [Fact]
    public void A_card_costs_its_mana_goes_under_the_pile_and_can_be_locked()
    {
        using var rooms = new RoomFixture();
        var (ann, bob) = rooms.BeginMatch();
        var dealt = ann.Hand;
        List<SpellId> played = [];

        for (var i = 0; i < 5; i++)
        {
            played.Add(ann.Hand[1]);
            rooms.Send(ann, ann.Card(ann.Hand[1], manaCost: 3));
        }

        // After five casts from the same slot, the card played first is back in it: played cards
        // go to the end of the pile and come round again.
        Assert.Equal(dealt, ann.Hand);
        Assert.Equal(ann.Own.cards!.ToHashSet(), [.. dealt, .. played]);
        // Ann had 2 mana and the casts cost 15 in all. None is refused, and mana stops at 0.
        Assert.Equal((0, 5), (ann.Mana, bob.Events.OfType<CastSpellCommandDto>().Count()));

        rooms.Send(ann, new LockDeckCardDto { deckOwner = bob.Id, lockCount = 1, unlockTurn = 3 });
        rooms.Send(ann, new LockDeckCardDto { deckOwner = bob.Id, lockCount = 2, unlockTurn = 1 });
        var cards = bob.Read(bob.Id, PlayerProperties.Deck)!.cards!;
        // The second lock passes over the card that is locked already and takes two others, so one
        // keeps -1, the mark of a card never locked.
        Assert.Equal([-1, 1, 1, 3], cards.Select(card => card.unlockTurn).Order());

        rooms.EndTurn(ann);
        rooms.Send(bob, bob.Card(cards.Find(card => card.unlockTurn == 3)!.spellId, manaCost: 1));
        rooms.Send(bob, bob.Card(cards.Find(card => card.unlockTurn == 1)!.spellId, manaCost: 2));
        // In turn 1 the card locked until 3 is refused and costs nothing, while the one locked
        // until 1 is free again: 5 - 2 = 3. Had both counted, 2 would be left.
        Assert.Equal(3, bob.Mana);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_card_is_given_back_when_its_player_was_cut_off_to_the_end_of_the_turn_before_it_had_an_effect(bool hasEffect)
    {
        using var rooms = new RoomFixture();
        var (ann, bob) = rooms.BeginMatch();
        var (hand, mana) = (ann.Hand, ann.Mana);
        // Leaves about ten seconds of the turn, so that ann is back well before the 40 after which
        // a lost connection costs the match.
        rooms.Run(35);
        rooms.Send(ann, ann.Card(hand[1], manaCost: 1));
        if (hasEffect)
        {
            // A report that follows the cast is what counts as its effect.
            rooms.Send(ann, new UpdateEntityHealthDto { id = bob.Hero, health = 300 });
        }

        ann.Link.Cut();
        // The link must stay cut until the turn has ended; only then is the card given back.
        rooms.RunUntil(() => bob.Turn == 1);
        ann.Link.Mend();
        ann.Library.ReconnectAndRejoin();
        rooms.RunUntil(() => ann.Library.IsInRoom);

        // Without an effect, both the mana and the order of the hand are as before the cast.
        Assert.Equal(!hasEffect, ann.Mana == mana && ann.Hand.SequenceEqual(hand));
    }

    [Fact]
    public void Any_card_of_the_hand_may_be_locked()
    {
        using var rooms = new RoomFixture();
        var (ann, bob) = rooms.BeginMatch();

        // Locks that have ended already, so that each may take any card again.
        for (var unlockTurn = -2; unlockTurn > -40; unlockTurn--)
        {
            rooms.Send(ann, new LockDeckCardDto { deckOwner = bob.Id, lockCount = 1, unlockTurn = unlockTurn });
        }

        // The 38 locks start at -2 because -1 marks a card never locked. That none has it any more
        // shows that each card was chosen at least once.
        Assert.DoesNotContain(bob.Read(bob.Id, PlayerProperties.Deck)!.cards!, static card => card.unlockTurn == -1);
    }

    [Fact]
    public void What_both_clients_report_counts_once_and_the_last_speaker_may_finish_its_cast()
    {
        using var rooms = new RoomFixture();
        var (ann, bob) = rooms.BeginMatch();
        rooms.Run(10);

        // Both send the same two reports within one frame, bob first although it is ann's turn.
        foreach (var client in new[] { bob, ann })
        {
            client.Send(ann.Summon(hireling.Id));
            client.Send(new UpdateManaDto { playerId = ann.Id, delta = 1 });
        }

        rooms.Run();
        Assert.Equal(["[e-4 en]", "createEntity", $"[p{ann.Id.Id}-ma]"], bob.Heard);
        // One report of the mana counts, 2 + 1 = 3, and the entity 4 is created once, which makes
        // 5 the next id.
        Assert.Equal((3, 5), (ann.Mana, ann.Read(RoomProperties.Entities)!.nextId));

        rooms.EndTurn(ann);
        rooms.Run(9);
        rooms.Send(ann, new UpdateManaDto { playerId = ann.Id, delta = 1 });
        rooms.Run(1);
        rooms.Send(ann, new UpdateManaDto { playerId = ann.Id, delta = 1 });
        // The report nine seconds after the end of her turn still counts, 3 + 1 = 4; the one a
        // good second later does not.
        Assert.Equal(4, ann.Mana);
    }

    [Fact]
    public void Reports_are_kept_in_the_properties_and_only_those_that_the_other_client_runs_are_relayed()
    {
        using var rooms = new RoomFixture();
        var (ann, bob) = rooms.BeginMatch();
        var day = Day(ann).currentCycle;

        ann.Send(ann.Summon(hireling.Id));
        ann.Send(new UpdateEntityPositionDto { id = hireling, tile = 44 });
        ann.Send(new UpdateEntityHealthDto { id = hireling, health = -7 });
        ann.Send(new UpdateEntityStatusesDto { id = hireling, statuses = [] });
        ann.Send(new UpdateEntityActionsDtos { entries = [new() { id = hireling, availableActions = EPlayerActionType.Move }] });
        ann.Send(new ChangeTimeDto { clockStep = -41 });
        rooms.Send(bob, new EmoteDto());

        // A position, health, statuses and the time of day reach bob only as changed properties,
        // while a creation and new actions also come as commands.
        Assert.Equal(["[e-4 en]", "createEntity", "[e-4]", "[e-4]", "[st-4]", "[e-4]", "updateEntityAction", "[dnc]"], bob.Forget());
        Assert.Contains("emote", ann.Heard);
        var entity = bob.Read(hireling, RoomProperties.EntityInfo)!;
        // The move changes both the tile and the list of tiles, and a health below zero is kept as
        // reported.
        Assert.Equal((44, 44, -7, EPlayerActionType.Move), (entity.tile, entity.tiles![0], entity.health, entity.availableActions));
        Assert.Empty(bob.Read(hireling, RoomProperties.StatusInfo)!);
        // The day has 16 steps: -41 + 48 = 7, so going back 41 ends where going forward 7 does.
        // Only the effective cycle moves.
        Assert.Equal((day, (day + 7) % 16), (Day(bob).currentCycle, Day(bob).effectiveCycle));

        ann.Send(new DestroyEntityCommandDto { ids = [hireling, new EntityId(77)] });
        ann.Send(new DestroyEntityCommandDto { ids = [hireling] });
        rooms.Send(ann, ann.Summon(hireling.Id));

        // The unknown id 77 does not keep 4 from being destroyed. Destroying 4 again, or summoning
        // under its used id, brings bob nothing.
        Assert.Equal(["[e-4 st-4 en]", "destroyEntity"], bob.Heard);
        Assert.DoesNotContain(bob.Library.Room!.Properties.Keys, key => key.EndsWith("-4", StringComparison.Ordinal));
        Assert.DoesNotContain(hireling, bob.Read(RoomProperties.Entities)!.ids!);
    }

    private static DayNightCycle Day(Guest guest) => guest.Read(RoomProperties.ClockCycle)!;
}
