using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;
using Fennow.Protocol.Match.Commands;
using Fennow.Protocol.Match.State;
using Fennow.Server.Rooms.Lobby;

namespace Fennow.Server.Rooms.Plugins;

/// <summary>Whose turn it is and until when, who speaks for the fight, and what happens between two turns.</summary>
internal sealed class Turns(Room room, MatchState match, MatchPlan plan, MatchSettings settings, ServerClock clock)
{
    /// <summary>The longest silence within an action: a trap lingers and a hireling dies without a word to the room.</summary>
    private const int LongestPauseMs = 5000;

    private long beganAt;

    /// <summary>Counts from 0; -1 before the first turn.</summary>
    public int Number { get; private set; } = -1;

    /// <summary>Nobody before the first turn.</summary>
    public Side? Active => Number < 0 ? null : PlayerOf(Number);

    /// <summary>When the turn's time is up, by <see cref="ServerClock.Elapsed"/>.</summary>
    public long EndsAt { get; private set; } = long.MaxValue;

    /// <summary>Both clients work out the fight, but only one of them at a time tells the room.</summary>
    public bool TakesReportsFrom(PlayerId sender) =>
        sender == SpeakerOf(Number).Id
        || (Number >= 0 && sender == SpeakerOf(Number - 1).Id && clock.Elapsed - beganAt < settings.reportGraceMs);

    /// <summary>Before the first turn the number is -1: with any other, a client that resynchronises would begin a turn.</summary>
    public void WriteTimer() => room.Write(RoomProperties.TimerState, new TimerState
    {
        timerState = Number < 0 || plan.IsTutorial ? 0 : 1,
        stateChangedAt = clock.Timestamp,
        remainingTime = settings.turnTime,
        turnNumber = Number,
    });

    public void BeginNext()
    {
        var side = PlayerOf(++Number);
        var isFirstOfSide = Number < match.Sides.Count;

        // From now, not from when the last one was due: a clock that leaps ends one turn, not several.
        beganAt = clock.Elapsed;
        EndsAt = !plan.IsTutorial ? beganAt + settings.turnTime
            : side.IsBot && !isFirstOfSide ? beganAt + settings.scriptedBotTurnMs
            : long.MaxValue;

        List<EntityActionsDto> actions = [];
        foreach (var unit in match.Board.Units)
        {
            match.Board.SetActions(unit, unit.owner == side.Id ? EPlayerActionType.All : EPlayerActionType.None);
            actions.Add(new EntityActionsDto { id = unit.id, availableActions = unit.availableActions });
        }

        side.AddMana(plan.IsTutorial && !side.IsBot ? MatchRules.FullMana : isFirstOfSide ? settings.manaGainOnFirstTurn : settings.manaPerOwnTurn);
        // By night the heroes fight in another way, which is more than a first match can explain.
        if (Number > 0 && !plan.IsTutorial)
        {
            match.Day.Step(settings.clockStepPerTurn);
        }

        WriteTimer();

        // Against the bot a client does not resynchronise, and would never read the actions in the properties.
        room.Raise(new UpdateEntityActionsDtos { entries = [.. actions] }, side.Id);
        room.Raise(new StartTurnCommandDto { turnNumber = Number }, side.Id);
    }

    /// <summary>
    /// An action of the last moment may outlast the clock, and the next player would begin on a board that lacks its outcome.
    /// So the turn waits while its player's game is telling of it; that game ends the turn when it is done.
    /// </summary>
    public void HeardFrom(PlayerId sender)
    {
        if (sender == Active?.Id && !match.HasBot)
        {
            EndsAt = Math.Max(EndsAt, Math.Min(clock.Elapsed + LongestPauseMs, beganAt + settings.turnTime + settings.reportGraceMs));
        }
    }

    public void EndByClock()
    {
        room.Raise(new EndTurnCommandDto { turnNumber = Number }, PlayerOf(Number).Id);
        End();
    }

    /// <summary>Begins the next turn, unless this one has decided the match.</summary>
    public void End()
    {
        // Their deaths may never have been reported: the speaker's connection can break in the middle of a cast.
        if (match.Board.Units.Where(unit => unit.health <= 0).ToArray() is [_, ..] fallen)
        {
            match.Destroy(fallen);
            room.Raise(new DestroyEntityCommandDto { ids = [.. fallen.Select(unit => unit.id)] });
        }

        match.CountPortalRush(PlayerOf(Number));
        room.Publish();
        if (match.Outcome is null)
        {
            BeginNext();
        }
    }

    private Side PlayerOf(int turn) => turn % 2 == 0 ? match.First : match.OpponentOf(match.First);

    private Side SpeakerOf(int turn) => turn < 0 || match.HasBot ? match.Sides[0] : PlayerOf(turn);
}
