/*
 * Runs the screen of the sample board. Show starts the match, builds the view with its table and
 * hand, connects the input and begins the first map. A tap goes to the hand, which gives back an
 * action to run or nothing; with nothing, a tapped unit becomes the chosen one and a tile only
 * sounds invalid. The task in running works as a lock: until it is over, taps and changes of map,
 * side or time of day are ignored.
 */
using System.Collections;
using Fennow.Engine;
using Fennow.Engine.Objects;
using Fennow.Engine.Tasks;
using Fennow.Engine.Templates;
using Fennow.Engine.UI;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match.Board.Input;
using Fennow.Game.Match.Entities;
using Fennow.Game.Presentation.Sound;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Sample.Screen;

/// <summary>The board to play with: every map by day and by night, from either side, with pieces that walk, push and leap.</summary>
public sealed class BoardSampleView : Component
{
    private Play? play;
    private FrameTask? running;
    private int map;

    public required Text Title { get; set; }

    public required Text Hint { get; set; }

    /// <summary>
    /// Show sets it right after it has created the view; any use before that throws.
    /// </summary>
    private Play Playing => play ?? throw new InvalidOperationException($"The view is opened by {nameof(Show)}.");

    private bool IsBusy => running is { IsOver: false };

    public static IEnumerator Show(Platform platform)
    {
        var match = SampleMatch.OnShippedContent();
        yield return match.Initialize();

        var setup = platform.Assets.Get<SampleSetup>("board/sample/Setup");
        var marker = platform.Assets.Get<Template>("board/SelectedTile").Instantiate(platform);
        var view = platform.Assets.Get<Template>("board/sample/Screen").Instantiate<BoardSampleView>(platform);
        view.play = new Play(match, setup, new SampleTable(match, setup), new SampleHand(match, marker));
        var input = GamePlayEngine.Module<IInputModule>();
        input.TileCursorMoved += view.Playing.Hand.PointAt;
        input.TilePointerClick += (_, tile) => view.OnTile(tile);
        input.UnitPointerClick += (_, unit) => view.OnUnit(unit);
        yield return view.Begin(BoardSideId.Left);

        // A first arrow, before the player has pointed anywhere.
        if (view.Playing.Hand.Unit is { } hero && SampleMatch.Grid.IndexToGrid(hero.Tile) is var (x, y))
        {
            // As far along x as the hero can walk, and one less in y: from (2, 5) with a range of
            // 3 it points at (5, 4).
            view.Playing.Hand.PointAt(SampleMatch.Grid.GridToIndex(new Point(x + hero.MoveRange, y - 1)));
        }
    }

    public void OnNextMap() => Restart(mapsOn: 1, Playing.Match.Players.BoardSide);

    public void OnOtherSide() => Restart(mapsOn: 0, Playing.Match.Players.IsFlippedBoard() ? BoardSideId.Left : BoardSideId.Right);

    public void OnDayNight()
    {
        if (!IsBusy)
        {
            Playing.Match.Clock.Begin(!Playing.Match.Clock.IsDay);
            // Dress reads the clock for figures and ranges, so the clock turns first. Choosing the
            // same unit again then draws its zones from the new ranges.
            Playing.Table.Dress();
            Choose(Playing.Hand.Unit, Playing.Hand.Action);
        }
    }

    /// <summary>While a unit is on its way, this holds for its next action.</summary>
    public void OnAction(ESampleAction action) => Choose(Playing.Hand.Unit, action);

    private void Restart(int mapsOn, BoardSideId side)
    {
        if (!IsBusy)
        {
            // Wraps round: with three maps, one on from index 2 gives 0. With mapsOn 0 the same
            // map begins again. The setup must hold at least one map.
            map = (map + mapsOn) % Playing.Setup.Maps.Count;
            // The hand lets go of its unit and cursor before the map changes, as both belong to
            // the old one.
            Playing.Hand.Choose(null, Playing.Hand.Action);
            Playing.Hand.PointAt(Board.Grid.OffBoard);
            running = StartTask(Begin(side));
        }
    }

    private IEnumerator Begin(BoardSideId side)
    {
        var id = Playing.Setup.Maps[map];
        yield return Playing.Match.Begin(id, side);
        Title.Term = $"Maps/{id.Name}";
        // Lay spawns a new hero for each map, which becomes the chosen unit; the action stays as
        // the player left it.
        Choose(Playing.Table.Lay(), Playing.Hand.Action);
    }

    private void Choose(SamplePiece? unit, ESampleAction action)
    {
        Playing.Hand.Choose(unit, action);
        Hint.Term = $"BoardSample/hints/{action}";
    }

    private void OnTile(int tile)
    {
        // While busy, TryAct is not even called, since it would overwrite the running task; nor is
        // there a sound.
        if (!IsBusy && !TryAct(tile))
        {
            GameEngine.Module<ISoundModule>().PlaySound("tile_invalid");
        }
    }

    private void OnUnit(EntityInstance instance)
    {
        var unit = Playing.Match.Pieces[instance.EntityId];
        // The tap first counts as an action on the unit's tile, so a unit that can be pushed is
        // pushed. Otherwise it is chosen, whichever side it belongs to.
        if (!IsBusy && !TryAct(unit.Tile))
        {
            GameEngine.Module<ISoundModule>().PlaySound("tile_target_selected");
            Choose(unit, Playing.Hand.Action);
        }
    }

    private bool TryAct(int tile)
    {
        // Call it only when nothing runs: a tile without an action sets running to null.
        running = Playing.Hand.Act(tile) is { } action ? StartTask(action) : null;
        return running is not null;
    }

    private sealed record Play(SampleMatch Match, SampleSetup Setup, SampleTable Table, SampleHand Hand);
}
