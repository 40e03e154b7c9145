/*
 * Plays a match from a setup, with an opponent that only lets its time pass unless OpponentPlays
 * is called. Begin has to run first: it loads the match, places the hirelings, writes the hand,
 * shows the HUD and then starts KeepTime. KeepTime moves the server time on in each frame and
 * calls NextTurn once the turn is over and the match is at rest. OnCommand takes part through
 * shared fields: it sets isTurnOver, follows shifts of the day and replaces played cards. The
 * deadlines are in milliseconds of the server time.
 */
using System.Collections;
using Fennow.Game.Core.Modules;
using Fennow.Game.Core.Scenes;
using Fennow.Game.Definitions;
using Fennow.Game.Match;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Hirelings;
using Fennow.Game.Match.Entities.Players;
using Fennow.Game.Match.Flow.Clock;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;
using Fennow.Protocol.Match.Commands;
using Fennow.Protocol.Match.State;

namespace Fennow.Game.Samples.Matches;

/// <summary>
/// A <see cref="LocalMatch"/> that can be played on under the HUD: its clock runs, played cards are replaced, the day moves
/// on, and the opponent passes after a while. It never ends.
/// </summary>
internal sealed class PracticeMatch
{
    private const int OpponentThinksMs = 4000;

    private static readonly SceneId heroScreenScene = new("3dheroscreen");

    private readonly PracticeSetup setup;
    private readonly List<DeckCard> hand;
    /// <summary>
    /// A played card goes to the back, so the deck goes round without running out.
    /// </summary>
    private readonly Queue<SpellId> drawPile;
    /// <summary>
    /// Counts on without wrapping, as the room brings it into the range of a day.
    /// </summary>
    private int dayStep;
    private int turnEndsAt;
    private int opponentPassesAt;
    /// <summary>
    /// Set by a command and cleared only when the next turn begins, so an end that is told while
    /// pieces still move is not lost.
    /// </summary>
    private bool isTurnOver;

    public PracticeMatch(PracticeSetup setup)
    {
        this.setup = setup;
        hand = [.. setup.Deck.Take(PracticeSetup.HandSize).Select(static card => new DeckCard(card))];
        drawPile = new Queue<SpellId>(setup.Deck.Skip(PracticeSetup.HandSize));
        dayStep = setup.DayStep;
    }

    public LocalMatch Match { get; } = new(LocalMatch.First);

    public static HumanController Player => GamePlayEngine.Module<IPlayerModule>().LocalController;

    private static IEntityModule Entities => GamePlayEngine.Module<IEntityModule>();

    private static IGridModule Grid => GamePlayEngine.Module<IGridModule>();

    /// <summary>
    /// Turns 0, 2 and 4 are the player's, 1 and 3 the opponent's. A turn of -1 would count as the
    /// opponent's too, since -1 % 2 is -1.
    /// </summary>
    private bool IsOpponentsTurn => Match.Turn % 2 != 0;

    public static int TileAt(Point place) => Grid.GridToIndex(place);

    /// <summary>Leaves the menu. It ends in the player's first turn.</summary>
    public IEnumerator Begin()
    {
        yield return GameEngine.Module<ISceneModule>().Unload(heroScreenScene);
        yield return Match.Initialize();
        yield return Match.Begin(setup.Map, [Seat(LocalMatch.First), Seat(LocalMatch.Second)], dayStep, owner => TileAt(SideOf(owner).Start));
        foreach (var owner in (PlayerId[])[LocalMatch.First, LocalMatch.Second])
        {
            // Each side needs at least one hireling, or this index fails.
            var summons = SideOf(owner).Hirelings[0];
            var hireling = GamePlayEngine.Module<IInGameHirelingsModule>().GetSummonedHireling(summons);
            Match.Spawn(hireling, owner, TileAt(SideOf(owner).HirelingStart), GameEngine.Module<IDatabasesModule>().Spells[summons].Level);
            yield return UntilAtRest();
        }

        WriteHand();
        yield return GameEngine.Module<IUIModule>().ShowViewAsync(EScreen.HudScreen, EViewLayer.Main);
        // Listening starts only now, so commands raised during the set-up change neither the hand
        // nor the day.
        Match.Client.CommandRaised += OnCommand;
        BeginTurn();
        Match.Room.SetMana(LocalMatch.First, setup.Mana);
        // The opponent gets one less. With a setup of 0 mana this is -1, which SetMana raises to
        // 0.
        Match.Room.SetMana(LocalMatch.Second, setup.Mana - 1);
        GamePlayEngine.CoroutineRunner(KeepTime());
        yield return UntilAtRest();
    }

    public IEnumerator UntilAtRest()
    {
        // At least one frame passes before the first check, so what was just started can show that
        // it is busy. The player's readiness counts only in a turn of their own; in the opponent's
        // turn the wait does not depend on it.
        do
        {
            yield return null;
        }
        while (!Match.IsAtRest || GameEngine.Module<IUIModule>().IsTransitioning() || (Match.Turn >= 0 && !IsOpponentsTurn && !Player.IsWaitingForAction));
    }

    public void NextTurn()
    {
        // The day moves on by one step per turn, before the turn begins.
        Match.Room.SetDayStep(++dayStep);
        BeginTurn();
    }

    /// <param name="milliseconds">Until the room would end the turn.</param>
    public void SetTimeLeft(int milliseconds)
    {
        // The deadline for KeepTime and the timer state for the game are set together, so that
        // both name the same moment. KeepTime looks at this deadline only in the player's turns.
        turnEndsAt = Match.Client.ServerTime + milliseconds;
        Match.Client.Set(RoomProperties.TimerState, new TimerState
        {
            timerState = 1,
            stateChangedAt = Match.Client.ServerTime,
            remainingTime = milliseconds,
            turnNumber = Match.Turn,
        });
    }

    /// <summary>Until the player's next turn.</summary>
    public void LockCard(int index)
    {
        // Turns alternate, so the player's next one is two further: a card locked in turn 4 opens
        // in turn 6. The index must be that of a card in the hand.
        hand[index].unlockTurn = Match.Turn + 2;
        WriteHand();
    }

    public void OpponentPlays(SpellId card, int tile) => Match.Announce(
        new CastSpellCommandDto
        {
            caster = Entities.GetPlayerHero(LocalMatch.Second).Id,
            casterOwner = LocalMatch.Second,
            spellId = card,
            type = ESpellType.Card,
            targets = [tile],
            manaCost = (byte)GameEngine.Module<IDatabasesModule>().Spells[card].Cost.CostQuantity,
        },
        LocalMatch.Second.Id);

    private PracticeSetup.Side SideOf(PlayerId owner) => owner == Match.LocalPlayer ? setup.Ours : setup.Theirs;

    private PlayerStaticInfo Seat(PlayerId id)
    {
        var side = SideOf(id);
        var player = LocalMatch.Player(id, side.Hero, side.Level);
        (player.name, player.clanName) = (side.Name, side.Clan);
        (player.cards, player.minions, player.abilities) = ([.. setup.Deck], [.. side.Hirelings], [.. side.Abilities]);
        return player;
    }

    /// <summary>
    /// The room gets a new list each time, so a card replaced in the hand reaches it only through
    /// another call.
    /// </summary>
    private void WriteHand() => Match.Client.Set(Match.LocalPlayer, PlayerProperties.Deck, new Deck { cards = [.. hand] });

    private void BeginTurn()
    {
        var clock = GamePlayEngine.Module<IClockModule>();
        (isTurnOver, opponentPassesAt) = (false, Match.Client.ServerTime + OpponentThinksMs);
        Match.BeginTurn();
        // Comes after the match has begun its turn, because the timer state carries the turn's
        // number.
        SetTimeLeft(clock.TurnTime + clock.TimerEndingOffset);
    }

    private void OnCommand(BaseCommandDto command)
    {
        // A forfeit ends only the turn here, and play goes on.
        isTurnOver |= command is EndTurnCommandDto or ForfeitGameDto;
        if (command is ChangeTimeDto time)
        {
            // Without this, NextTurn would count from the old step and undo the shift.
            dayStep += time.clockStep;
        }
        else if (command is CastSpellCommandDto cast && hand.FindIndex(card => card.spellId == cast.spellId) is >= 0 and var index)
        {
            // Putting the card back before drawing keeps the pile from being empty. With A B C D
            // in hand and E F in the pile, playing B gives A E C D and leaves F B. If the pile was
            // empty, the same card returns.
            drawPile.Enqueue(cast.spellId);
            hand[index] = new DeckCard(drawPile.Dequeue());
            WriteHand();
        }
    }

    private IEnumerator KeepTime()
    {
        var clock = GameEngine.Platform.Clock;
        // The sum keeps its fractions, and only the server time is cut to whole milliseconds. At
        // 60 frames a second, cutting each frame's 16.67 to 16 would lose about 40 ms every
        // second.
        for (var now = 0d; ; now += clock.RealFrameTime * 1000)
        {
            Match.Client.ServerTime = (int)now;
            // A turn whose time is up still waits for the match to rest. An opponent's turn begun
            // at 10000 is due at 14000, but ends later if something is still moving.
            if ((isTurnOver || now >= (IsOpponentsTurn ? opponentPassesAt : turnEndsAt)) && Match.IsAtRest)
            {
                NextTurn();
            }

            yield return null;
        }
    }
}
