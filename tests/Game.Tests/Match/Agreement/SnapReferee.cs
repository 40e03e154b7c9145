using Fennow.Game.Match.Flow;
using Fennow.Game.Match.Flow.Clock;
using Fennow.Game.Match.Flow.Turns;
using Fennow.Game.Match.Protocol.Reconnection;
using Fennow.Game.Tests.Match.Flow;
using Fennow.Protocol.Match;

namespace Fennow.Game.Tests.Match.Agreement;

/// <summary>
/// The line of the player who acts snaps within a second after an order, ten times a match. Then everybody waits. When the line is
/// back, what the player has seen happen stands in both games; or the turn is over, and nothing was paid for nothing.
/// </summary>
internal sealed class SnapReferee(ScriptedMatch match) : Referee(match)
{
    private const int MostCuts = 10;
    private const double LongestCutSeconds = 15;

    /// <summary>A game that has heard only half of an order from its opponent takes the rest from the room.</summary>
    private const double LongestDifferenceSeconds = 14;

    private int cuts;
    private bool wasActing;
    private CutOrder? order;

    protected override bool AllowsErrors => true;

    protected override bool MustAgree => false;

    protected override void Begin()
    {
        foreach (var side in Match.Sides)
        {
            side.Module<IPhotonProtocolModule>().Reconnected += () => order?.IsBack = true;
        }
    }

    /// <summary>Whoever comes back after the end of the turn has something to correct.</summary>
    protected override void OnResynced(MatchDriver side, Snapshot before, Snapshot after) =>
        ExpectNo(after.Differences(Snapshot.OfRoom(), Snapshot.Day), $"game {side.Id.Id} against the room");

    protected override void Step()
    {
        if (order is not null)
        {
            Follow(order);
            return;
        }

        var acting = Array.Find(Match.Sides, IsActing);
        if (acting is not null && !wasActing && cuts < MostCuts && Match.Random.Next(2) == 0)
        {
            cuts++;
            order = new CutOrder(acting, acting.Turn, Snapshot.OfRoom(), CutAt: Within(1));
        }

        wasActing = acting is not null;
        if (order is null)
        {
            Match.Act();
        }
    }

    private static bool IsActing(MatchDriver side) =>
        side.Module<IGameFlowModule>().GameStateTracker.GameState.HasFlag(EGameState.ExecutingAction) && side.Module<IClockModule>().PlayerOfTurn(side.Turn) == side.Id;

    private void Follow(CutOrder order)
    {
        var (side, link) = (order.Side, order.Side.Game.RoomLink);
        if (order.MendAt is null && Match.Now >= order.CutAt)
        {
            var isSilent = Match.Random.Next(2) == 0;
            order.MendAt = Within(LongestCutSeconds);
            Note($"the line of game {side.Id.Id} snaps{(isSilent ? " silently" : "")} for {order.MendAt - Match.Now:0.0} s");
            (isSilent ? link.CutSilently : (Action)link.Cut)();
        }
        else if (Match.Now >= order.MendAt)
        {
            link.Mend();
        }

        // An order that was being aimed may still follow.
        if (ScriptedMatch.IsQuiet(side) && !IsActing(side) && side.Turn == order.Turn)
        {
            order.Played ??= Snapshot.OfGame();
        }
        else if (!order.IsBack)
        {
            order.Played = null;
        }

        // What begins with the next turn may end the effect.
        if (order.TurnEnd is null && OtherThan(side).Module<IClockModule>().CurrentTurn > order.Turn)
        {
            order.TurnEnd = Snapshot.OfRoom();
        }

        if (order.IsBack && (Match.HasJustComeToRest || Match.SecondsOfQuiet > LongestDifferenceSeconds))
        {
            Compare(order);
        }
    }

    private MatchDriver OtherThan(MatchDriver side) => Match.Sides.First(other => other != side);

    private void Compare(CutOrder order)
    {
        var (side, other) = (order.Side, OtherThan(order.Side));
        var (own, others) = (side.Game.Read(Snapshot.OfGame), other.Game.Read(Snapshot.OfGame));
        if (own.Differences(others) is { Count: > 0 } differences)
        {
            if (Match.SecondsOfQuiet > LongestDifferenceSeconds)
            {
                ExpectNo(differences, "one game against the other");
            }

            return;
        }

        this.order = null;
        if (order.TurnEnd is null)
        {
            ExpectNo(order.Played?.Differences(own, Snapshot.Mana, Snapshot.Cards, Snapshot.Day) ?? [], $"what game {side.Id.Id} has shown against what is left of it");
        }
        else if (!HasHadEffect(order.Before, order.TurnEnd))
        {
            // The next turn of the same player brings mana.
            var price = new[] { Snapshot.Cards, Snapshot.Mana }.Take(side.Turn == order.Turn + 1 ? 2 : 1).Select(kind => $"player {side.Id.Id}, {kind}:");
            ExpectNo(order.Before.Differences(own).FindAll(fact => price.Any(fact.StartsWith)), "something is paid without an effect");
        }
    }

    /// <summary>By itself, the turn's end moves the day by one step at most. A card may have moved it further.</summary>
    private static bool HasHadEffect(Snapshot before, Snapshot after) =>
        before.Differences(after, Snapshot.Actions, Snapshot.Mana, Snapshot.Cards, Snapshot.Day).Count > 0
        || (after.StepOfDay - before.StepOfDay + MatchRules.DayLength) % MatchRules.DayLength > 1;

    /// <param name="Before">What the room held before it heard of the order.</param>
    private sealed record CutOrder(MatchDriver Side, int Turn, Snapshot Before, double CutAt)
    {
        public double? MendAt { get; set; }

        public bool IsBack { get; set; }

        /// <summary>What the game of the player has shown when all had played out.</summary>
        public Snapshot? Played { get; set; }

        /// <summary>What the room held when the turn was over, if it is.</summary>
        public Snapshot? TurnEnd { get; set; }
    }
}
