/*
 * Runs a playable match on a LocalMatch and lets a few buttons and tabs steer it. Show prepares
 * the match and opens the view, then Begin loads the current map, spawns the pieces and offers the
 * first action; after that the player's WaitingForAction starts OfferAction again. The buttons
 * change map, side or day step and start a new task, but only while IsBusy is false, so the fields
 * stay in step with the board. The chosen action is a plain field that OfferAction reads late, so
 * a tab may change it at any time.
 */
using System.Collections;
using Fennow.Engine;
using Fennow.Engine.Objects;
using Fennow.Engine.Tasks;
using Fennow.Engine.Templates;
using Fennow.Engine.UI;
using Fennow.Game.Core.Modules;
using Fennow.Game.Definitions;
using Fennow.Game.Match;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Board.Input;
using Fennow.Game.Match.Board.Maps;
using Fennow.Game.Match.Board.Paths;
using Fennow.Game.Match.Entities.Players;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;
using Fennow.Protocol.Match.State;

namespace Fennow.Game.Samples.Matches;

/// <summary>
/// The board to play with: every map by day and by night, from either side, under the real rules. The turn never ends, and
/// actions and mana come back after each action. The tabs stand in for the HUD.
/// </summary>
public sealed class BoardSampleView : Component, IHudFeedback
{
    private FrameTask? running;
    private ESampleAction action;
    private BoardSideId side = BoardSideId.Left;
    private int map;
    private int dayStep;

    public required Text Title { get; set; }

    public required Text Hint { get; set; }

    public required Toggle WalkTab { get; set; }

    private LocalMatch Match
    {
        get => field ?? throw new InvalidOperationException($"The view is opened by {nameof(Show)}.");
        set;
    }

    private BoardSampleSetup Setup => field ??= Platform.Assets.Get<BoardSampleSetup>("board/sample/Setup");

    private static MapId[] Maps => [.. GameEngine.Module<IDatabasesModule>().Maps.Keys];

    private static IGridModule Grid => GamePlayEngine.Module<IGridModule>();

    private static HumanController Player => GamePlayEngine.Module<IPlayerModule>().LocalController;

    /// <summary>
    /// Busy while a set-up or an offer still runs, or while the player cannot act yet. Before the
    /// first task running is null, and the second half alone decides.
    /// </summary>
    private bool IsBusy => running is { IsOver: false } || !Player.IsWaitingForAction;

    public static IEnumerator Show(Platform platform)
    {
        var match = LocalMatch.OnShippedContent(LocalMatch.First);
        yield return match.Initialize();

        var view = platform.Assets.Get<Template>("board/sample/Screen").Instantiate<BoardSampleView>(platform);
        // Begin reads Match, whose getter throws while it is unset, so it is assigned before the
        // task starts.
        view.Match = match;
        yield return view.running = view.StartTask(view.Begin());

        // A first arrow, before the player has pointed anywhere.
        var (x, y) = Grid.IndexToGrid(Grid.GetEntityTile(Player.SelectedEntity));
        ((IInternalInputModule)GamePlayEngine.Module<IInputModule>()).ReportCursor(Grid.GridToIndex(new Point(x + 3, y - 1)));
    }

    public void OnNextMap() => Restart(mapsOn: 1, side);

    public void OnOtherSide() => Restart(mapsOn: 0, Opposite(side));

    public void OnDayNight()
    {
        if (!IsBusy)
        {
            // Half a day on, wrapped at the day's length: with a length of 10, 0 would go to 5 and
            // 5 back to 0. The field outlives the match, so the next map begins at the same time
            // of day.
            dayStep = (dayStep + (LocalRoom.DayLength / 2)) % LocalRoom.DayLength;
            Match.Room.SetDayStep(dayStep);
            running = StartTask(OfferAction());
        }
    }

    /// <summary>While a unit is on its way, this holds for the next action.</summary>
    public void OnAction(ESampleAction chosen)
    {
        action = chosen;
        Hint.Term = $"BoardSample/hints/{action}";
        if (!IsBusy)
        {
            running = StartTask(OfferAction());
        }
    }

    void IHudFeedback.ResetSelection() => WalkTab.IsOn = true;

    void IHudFeedback.CastSpell(SpellId spellId)
    {
    }

    void IHudFeedback.SelectedEntityState(EntityId entityId, bool isSelected)
    {
    }

    private static BoardSideId Opposite(BoardSideId side) => side == BoardSideId.Left ? BoardSideId.Right : BoardSideId.Left;

    /// <summary>The free tile that is nearest to where the piece is meant to stand.</summary>
    private static int TileFor(BoardSampleSetup.Piece piece, BoardSideId side)
    {
        var maps = GamePlayEngine.Module<IMapModule>();
        var start = Grid.IndexToGrid(maps.SpawnPoints.First(point => point.BoardSideId == side).TileId);
        // For the right side the offset is mirrored on both axes: (2, 1) from a start at (9, 3)
        // means (7, 2), while on the left (1, 3) leads to (3, 4).
        var sign = side == BoardSideId.Left ? 1 : -1;
        var wanted = new Point(start.x + (sign * piece.Offset.x), start.y + (sign * piece.Offset.y));
        // Tiles named in the map's layout are skipped even if the grid shows nobody there, since
        // the heroes' tiles are chosen before the modules resync with the room. On a tie the
        // lowest index wins; with no free tile at all MinBy throws.
        return Enumerable.Range(0, maps.MapLayout.Width * maps.MapLayout.Height)
            .Where(tile => Grid.GetEntitiesOnTile(tile).Count == 0 && maps.MapLayout.Tiles.All(taken => taken.TileIndex != tile))
            .MinBy(tile => TileDistanceComparer.SquaredDistance(Grid.IndexToGrid(tile), wanted));
    }

    private void Restart(int mapsOn, BoardSideId newSide)
    {
        if (!IsBusy)
        {
            (map, side) = ((map + mapsOn) % Maps.Length, newSide);
            // Detaches the view from the HUD while the board is rebuilt; Begin attaches it again
            // once the first action is on offer.
            Player.Hud.View = null;
            running = StartTask(Begin());
        }
    }

    private IEnumerator Begin()
    {
        PlayerStaticInfo[] players = [Seat(LocalMatch.First), Seat(LocalMatch.Second)];
        // The heroes' tiles are passed as a function because TileFor needs the map and its grid,
        // which Match.Begin loads before it calls this.
        yield return Match.Begin(Maps[map], players, dayStep, owner => TileFor(PiecesOf(owner)[0], SideOf(owner)));
        Title.Term = $"Maps/{Maps[map].Name}";
        Hint.Term = $"BoardSample/hints/{action}";
        foreach (var (owner, piece) in players.SelectMany(player => PiecesOf(player.playerId).Skip(1), static (player, piece) => (player.playerId, piece)))
        {
            Match.Spawn(piece.Definition, owner, TileFor(piece, SideOf(owner)));
            // Spawn only announces the piece. Waiting lets it reach the grid, so that the next
            // TileFor sees its tile as taken.
            yield return Match.UntilAtRest();
        }

        // Match.Begin leaves Turn at -1, so this begins turn 0, which is the first player's: here
        // the local one, on whichever side it stands.
        Match.BeginTurn();
        yield return OfferAction();
        Player.Hud.View = this;
        // Match.Begin creates the controllers anew, so each match needs its own listener.
        Player.WaitingForAction.AddListener(() => running = StartTask(OfferAction()));
    }

    private PlayerStaticInfo Seat(PlayerId id)
    {
        // LocalMatch.Player seats player 1 on the left and gives no cards, so side and cards are
        // overwritten here.
        var player = LocalMatch.Player(id, PiecesOf(id)[0].Definition);
        (player.boardSide, player.cards) = (SideOf(id), [Setup.Push, Setup.Leap]);
        return player;
    }

    private IReadOnlyList<BoardSampleSetup.Piece> PiecesOf(PlayerId owner) => owner == Match.LocalPlayer ? Setup.Ours : Setup.Theirs;

    private BoardSideId SideOf(PlayerId owner) => owner == Match.LocalPlayer ? side : Opposite(side);

    /// <summary>Gives back what was spent, and begins what the tab names.</summary>
    private IEnumerator OfferAction()
    {
        Match.GiveActionsAndMana();
        do
        {
            yield return Match.UntilAtRest();
        }
        while (!Player.IsWaitingForAction);

        // Read only after the wait, so a tab chosen in the meantime still counts.
        if (action != ESampleAction.Walk)
        {
            Player.Hud.SelectCard(action == ESampleAction.Push ? Setup.Push : Setup.Leap);
        }
        else if (!Player.SelectedEntity.IsValid)
        {
            Player.Hud.SelectHero(Match.LocalPlayer);
        }
    }
}
