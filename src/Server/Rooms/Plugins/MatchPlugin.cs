using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;
using Fennow.Protocol.Match.Commands;
using Fennow.Protocol.Match.State;
using Fennow.Server.Matches;
using Fennow.Server.Rooms.Lobby;

namespace Fennow.Server.Rooms.Plugins;

/// <summary>
/// The server's half of a match, from the room's creation to the result. Each step of the set-up is a gate that opens
/// when every human has passed it: a client misses a step that the next one overtakes.
/// </summary>
/// <param name="isAnybodyFree">Whether another player could still come.</param>
internal sealed class MatchPlugin(Room room, MatchPlan plan, RoomContext context, Func<bool> isAnybodyFree, Random random)
{
    private const int LongestStoringMs = 30_000;

    /// <summary>Whoever is left by an opponent who kept silent to the end still meets somebody who is searching just then.</summary>
    private const int LastChanceMs = 1000;

    private readonly MatchSettings settings = context.Rules.Settings.match;
    private readonly int createdAt = context.Clock.Timestamp;

    /// <summary>The humans who have passed the gate that is waiting.</summary>
    private readonly HashSet<PlayerId> passed = [];
    private Phase phase;
    private long phaseEndsAt = long.MaxValue;
    private PlayerId[] players = [];
    private RoomSetupCommandDto? firstBoard;
    private bool isBoardWrong;
    private Play? play;

    /// <summary>Until then others may take the place of an opponent who does not stay; later the bot does.</summary>
    private long othersUntil = long.MaxValue;

    /// <summary>When the players were shown each other.</summary>
    private long readyAt;

    /// <summary>Ends when the result is stored.</summary>
    private Task storing = Task.CompletedTask;

    private enum Phase
    {
        WaitingForOpponent,
        WaitingForUserInfo,
        WaitingForBoard,
        WaitingForReady,
        Playing,

        /// <summary>The players are told only what a crash can no longer take from them.</summary>
        Storing,
        Over,
    }

    public string Name => plan.Plugin;

    public bool WaitsForOpponent => phase == Phase.WaitingForOpponent;

    /// <summary>When <see cref="PassDeadline"/> is due, by <see cref="ServerClock.Elapsed"/>.</summary>
    public long Deadline => phase switch
    {
        _ when IsDecided => SoonestEnd,
        Phase.Playing => Current.Turns.EndsAt,
        Phase.Storing => storing.IsCompleted ? 0 : phaseEndsAt,
        _ => phaseEndsAt,
    };

    public bool IsSettingUp => phase < Phase.WaitingForReady;

    /// <summary>Against the bot, a slow game keeps nobody waiting.</summary>
    private long SetUpLimitMs => (room.Seats.Count > 1 ? settings.setUpLimitSec : settings.readyLimitSec) * 1000L;

    /// <summary>Somebody has won, and that is not yet being stored.</summary>
    private bool IsDecided => phase < Phase.Storing && play?.Match.Outcome is not null;

    /// <summary>
    /// A win that a game claims is told only when somebody could have played for it. Nobody gains by one of the bot, and whoever gives
    /// up says so himself.
    /// </summary>
    private long SoonestEnd => Current.Match.Outcome is ({ IsBot: true }, _) or (_, EEndGameCondition.Forfeit or EEndGameCondition.Disconnected)
        ? 0
        : readyAt + (settings.shortestSec * 1000L);

    private Play Current => play ?? throw new InvalidOperationException($"There is no match yet while {phase}.");

    /// <summary>Only one player is in the room.</summary>
    /// <param name="botDelayMs">Nothing keeps the bot away.</param>
    public void WaitForOpponent(long? botDelayMs)
    {
        players = [room.Seats[0].Id];
        Enter(Phase.WaitingForOpponent, botDelayMs);
        RaiseStep(EMatchmakingStep.RoomCreated);
        if (botDelayMs <= 0)
        {
            Meet(PlayerId.Ai);
        }
    }

    public void PlayerEntered()
    {
        if (room.Seats is [_, var second])
        {
            // The first one's time counts: strangers who come and go cannot keep anybody waiting for ever.
            othersUntil = Math.Min(othersUntil, context.Clock.Elapsed + SetUpLimitMs + LastChanceMs);
            Meet(second.Id);
        }
    }

    /// <summary>In this order: check, change the state, write the properties, relay, and only then end the turn or the match.</summary>
    /// <param name="command">Nothing when it could not be read.</param>
    public void Receive(Seat sender, byte code, BaseCommandDto? command)
    {
        if (command is not { args: { } header }
            || Judge(sender, header.owner, command) is not (var verdict and not Verdict.Dropped))
        {
            context.NoteDropped(code);
            return;
        }

        if (GameEventCode.Get(code).Queue)
        {
            room.EventNumber = header.id;
            play?.HeardFrom(sender.Id, command);
        }

        if (verdict == Verdict.Relayed)
        {
            room.Relay(sender, command);
        }

        GoOnAfter(command);
    }

    /// <summary>The connection was lost, and the player is about to be told all that the room holds.</summary>
    public void PlayerReturns(Seat seat)
    {
        if (phase != Phase.Playing)
        {
            return;
        }

        foreach (var side in Current.Match.SidesOf(seat.Id))
        {
            side.RefundBill(Current.Turns.Number);
        }

        room.Publish();
    }

    /// <param name="hasTimedOut">The player has stayed away for too long.</param>
    public void PlayerLeft(Seat seat, bool hasTimedOut)
    {
        // Later a loss of the match is price enough, and a crash is nobody's fault.
        if (IsSettingUp && room.Seats.Count > 0)
        {
            context.Unpaired.Add(seat.Account);
        }

        if (IsSettingUp)
        {
            MeetAnother();
        }
        else if ((phase == Phase.WaitingForReady && room.Seats.Count == 0) || (hasTimedOut && room.Seats is [{ Peer: null }]))
        {
            // There is nobody who could have won, or both are lost, and neither is to blame more than the other.
            Cancel();
            room.Close();
        }
        else if (phase < Phase.Storing)
        {
            Current.Match.Defeat(Current.Match[seat.Id], EEndGameCondition.Disconnected);
            EndIfDecided();
        }
    }

    public void PassDeadline()
    {
        switch (phase)
        {
            case Phase.WaitingForOpponent:
                Meet(PlayerId.Ai);
                break;
            case var _ when IsDecided:
                EndIfDecided();
                break;
            case Phase.Playing:
                Current.Turns.EndByClock();
                EndIfDecided();
                break;
            case Phase.Storing when storing.IsCompleted && Current.Match.Outcome is (var winner, var condition):
                End(winner.Id, condition);
                break;
            case Phase.Storing:
                // A full disk: nobody is told of a win that a restart would take away. It is credited as soon as there is room.
                End(PlayerId.Invalid, EEndGameCondition.MatchCanceled);
                break;
            case not Phase.Over when passed.Count > 0:
                foreach (var absent in room.Seats.Where(seat => !passed.Contains(seat.Id)))
                {
                    // A game that is there and does not go on may do so again.
                    if (absent.Peer is not null)
                    {
                        context.Unpaired.Add(absent.Account);
                    }

                    absent.GiveUp();
                }

                break;
            default:
                Cancel();
                break;
        }
    }

    /// <summary>Ends the match without a result, unless it is over.</summary>
    public void Cancel()
    {
        if (IsSettingUp)
        {
            Enter(Phase.Over);
            RaiseStep(EMatchmakingStep.Canceled);
            room.Close();
        }
        else if (phase < Phase.Storing)
        {
            End(PlayerId.Invalid, EEndGameCondition.MatchCanceled);
        }
    }

    private Verdict Judge(Seat sender, PlayerId owner, BaseCommandDto command)
    {
        var decidesForOwner = owner == sender.Id || (owner == PlayerId.Ai && players.Contains(owner));
        return (command, phase) switch
        {
            (PingCommandDto, _) => decidesForOwner ? Verdict.Relayed : Verdict.Dropped,
            (EmoteDto, _) => decidesForOwner && sender.Emotes.TryTake(1, context.Clock.Elapsed) ? Verdict.Relayed : Verdict.Dropped,
            (_, Phase.Storing or Phase.Over) => Verdict.Dropped,
            (ForfeitGameDto, _) when owner == sender.Id && !IsSettingUp => Verdict.Taken,
            (SendUserInfoDto, Phase.WaitingForUserInfo) when sender.IsIntroduced => Pass(sender),
            (RoomSetupCommandDto setUp, Phase.WaitingForBoard) => TakeBoard(sender, setUp),
            _ when IsSettingUp => Verdict.Dropped,
            (PlayerReadyCommandDto, _) => decidesForOwner ? TakeReady(owner) : Verdict.Dropped,
            _ when Decisions.Covers(command) => decidesForOwner ? Current.Decisions.Take(Current.Match[owner], command) : Verdict.Dropped,
            _ => Current.Turns.TakesReportsFrom(sender.Id) ? Current.Reports.Take(command) : Verdict.Dropped,
        };
    }

    private Verdict Pass(Seat sender) => passed.Add(sender.Id) ? Verdict.Taken : Verdict.Dropped;

    /// <summary>Only the first board counts: each client numbers its own hero first, so the two differ.</summary>
    private Verdict TakeBoard(Seat sender, RoomSetupCommandDto setUp)
    {
        if (!Current.Match.HasRoomFor(setUp))
        {
            // A message holds far more than a board: such a one is neither kept nor compared.
            isBoardWrong = true;
            context.Unpaired.Add(sender.Account);
        }
        else if (firstBoard is null)
        {
            firstBoard = setUp;
        }
        else if (!MatchState.AreAlike(firstBoard, setUp))
        {
            // Only one of them can be that of the map, and nobody knows which.
            isBoardWrong = true;
            Array.ForEach([.. room.Seats], seat => context.Unpaired.Add(seat.Account));
        }

        return Pass(sender);
    }

    private Verdict TakeReady(PlayerId player)
    {
        room.Write(player, PlayerProperties.PlayerReady, true);
        if (player != PlayerId.Ai)
        {
            passed.Add(player);
        }

        return Verdict.Taken;
    }

    private void GoOnAfter(BaseCommandDto command)
    {
        var haveAllPassed = passed.Count == room.Seats.Count;
        switch (command, phase)
        {
            case (SendUserInfoDto, _) when haveAllPassed:
                Introduce();
                break;
            case (RoomSetupCommandDto, _) when haveAllPassed:
                SetUpBoard();
                break;
            case (PlayerReadyCommandDto, Phase.WaitingForReady) when haveAllPassed:
                Enter(Phase.Playing);
                Current.Turns.BeginNext();
                break;
            case (EndTurnCommandDto, _):
                Current.Turns.End();
                break;
            case (ForfeitGameDto { args.owner: var owner }, _):
                Current.Match.Defeat(Current.Match[owner], EEndGameCondition.Forfeit);
                break;
        }

        EndIfDecided();
    }

    private void Meet(PlayerId opponent)
    {
        players = [room.Seats[0].Id, opponent];
        (room.IsOpen, room.IsVisible) = (false, false);
        Enter(Phase.WaitingForUserInfo, SetUpLimitMs);
        RaiseStep(EMatchmakingStep.UsersJoined);
    }

    /// <summary>Whoever is left waits for another player, if one could come, and then meets the bot, where the tier has one.</summary>
    private void MeetAnother()
    {
        if (room.Seats is [{ Contestant.Player: var player }])
        {
            plan = MatchPlan.Ranked(context.Rules, player);
            (play, firstBoard, isBoardWrong) = (null, null, false);
            (room.IsOpen, room.IsVisible) = (true, true);
            WaitForOpponent(BotDelay.AtMost(isAnybodyFree() ? othersUntil - context.Clock.Elapsed : 0, context.Rules, player.Matches.Tier));
        }
    }

    private void Introduce()
    {
        var match = new MatchState(room, plan, context, random, createdAt);
        var turns = new Turns(room, match, plan, settings, context.Clock);
        play = new Play(match, turns, new Decisions(match, turns, context.Rules.Catalogue), new Reports(match, turns));
        Enter(Phase.WaitingForBoard, SetUpLimitMs);
        RaiseStep(EMatchmakingStep.SetupGame);
    }

    private void SetUpBoard()
    {
        if (firstBoard is null || isBoardWrong || !Current.Match.TrySetUp(firstBoard))
        {
            Cancel();
            return;
        }

        Current.Turns.WriteTimer();
        room.Write(RoomProperties.SetupComplete, true);
        readyAt = context.Clock.Elapsed;
        Enter(Phase.WaitingForReady, plan.HasLessons ? null : settings.readyLimitSec * 1000L);
        RaiseStep(EMatchmakingStep.GameReady);
    }

    private void EndIfDecided()
    {
        if (IsDecided && context.Clock.Elapsed >= SoonestEnd && Current.Match is { Outcome: var (winner, condition) } match)
        {
            storing = context.Settlements.Add(
                new MatchEnd(room.Name, plan.Plugin, condition, winner.Account, [.. match.Sides.Select(static side => side.Result)]));
            Enter(Phase.Storing, LongestStoringMs);
        }
    }

    private void End(PlayerId winner, EEndGameCondition condition)
    {
        Enter(Phase.Over);
        room.Write(RoomProperties.GameOver, new GameOver { isOver = true, winner = winner, winCondition = condition });
        room.Raise(new GameOverDto { winner = winner, winCondition = condition });
    }

    private void Enter(Phase next, long? limitMs = null)
    {
        phase = next;
        phaseEndsAt = context.Clock.Elapsed + limitMs ?? long.MaxValue;
        passed.Clear();
    }

    private void RaiseStep(EMatchmakingStep step) => room.Raise(new MatchmakingCommandDto { status = step, playerIds = players });

    /// <summary>What exists once the players are known.</summary>
    private sealed record Play(MatchState Match, Turns Turns, Decisions Decisions, Reports Reports)
    {
        public void HeardFrom(PlayerId sender, BaseCommandDto command)
        {
            Turns.HeardFrom(sender);

            // What a unit may still do is no effect to speak of: the price of an order is told in the same way.
            if (command is CastSpellCommandDto or UpdateEntityActionsDtos)
            {
                return;
            }

            foreach (var side in Match.SidesOf(sender))
            {
                side.SettleBill();
            }
        }
    }
}
