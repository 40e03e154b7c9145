/*
 * Fills a loaded map with pieces. Lay spawns what the map's own tiles hold, then both sides from
 * the setup, dresses them all and switches on the tile effect last. Dress works from the clock and
 * can be called again at each change of day; through added it finds the figures that the setup
 * names. After that, EffectOn is asked whenever a piece enters a tile, and UseUp takes away the
 * thing that it finds there.
 */
using System.Collections;
using System.Numerics;
using Fennow.Engine;
using Fennow.Engine.Tasks;
using Fennow.Engine.World;
using Fennow.Game.Core.Modules;
using Fennow.Game.Core.Vocabulary;
using Fennow.Game.Definitions;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Board.Maps;
using Fennow.Game.Match.Entities.Stats;
using Fennow.Game.Presentation.Sound;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Sample.Screen;

/// <summary>Puts the pieces on a loaded map, dresses them for day and night, and lets units pick things up and spring traps.</summary>
internal sealed class SampleTable(SampleMatch match, SampleSetup setup)
{
    private static readonly Color allyRing = Color.FromHex("#4FD8FF");
    private static readonly Color enemyRing = Color.FromHex("#FF5545");

    /// <summary>
    /// Only pieces from the setup are in here; for the map's own pieces FigureOf finds none and
    /// goes by the definition.
    /// </summary>
    private readonly Dictionary<SamplePiece, SampleSetup.Piece> added = [];

    private static IGridModule Grid => SampleMatch.Grid;

    private static IMapModule Map => GamePlayEngine.Module<IMapModule>();

    /// <returns>The local player's hero.</returns>
    public SamplePiece Lay()
    {
        added.Clear();
        // Off until the board is complete, so that nothing is picked up or sprung while pieces are
        // still being laid.
        match.Pieces.TileEffect = null;
        foreach (var tile in Map.MapLayout.Tiles)
        {
            foreach (var entry in tile.Content)
            {
                match.Pieces.Spawn(entry.Id, PlayerId.Gaia, tile.TileIndex, entry.Orientation);
            }
        }

        // Both sides come after the map's content, because Place looks for tiles that are still
        // empty.
        var ours = LaySide(setup.Ours, match.Players.LocalPlayerId, isLocal: true);
        LaySide(setup.Theirs, match.Players.RemotePlayerId, isLocal: false);
        Dress();
        match.Pieces.TileEffect = EffectOn;
        // The setup has to name the hero first among our pieces, and an empty list throws here.
        return ours[0];
    }

    /// <summary>Gives each piece the figure and the ranges that it has at this time of day.</summary>
    public void Dress()
    {
        foreach (var piece in match.Pieces.All)
        {
            piece.Figure.Model = FigureOf(piece);
            var packId = piece.Entity.Definition?.GetStatsPackId(match.Clock.IsDay ? EClockCycle.Day : EClockCycle.Night, level: 1);
            // Without a pack for this half of the day the piece keeps the movement and ranges that
            // it had.
            if (packId is { } id && GameEngine.Module<IDatabasesModule>().Stats.TryGetValue(id, out var pack))
            {
                piece.MovementType = pack.MovementType;
                piece.MoveRange = ValueOf(pack, EStat.MoveRange);
                piece.GuardRange = ValueOf(pack, EStat.GuardRange);
            }

            // The tile stays the same. The call comes after the new ranges are set, and also for
            // pieces without a pack.
            Grid.MoveEntity(piece.Tile, piece.Id, EBoardOrientation.UP);
        }
    }

    /// <summary>
    /// A stat that the pack does not list counts as 0.
    /// </summary>
    private static int ValueOf(StatsPack pack, EStat type) => pack.Stats.FirstOrDefault(stat => stat.StatType == type)?.DefaultValue ?? 0;

    private SamplePiece[] LaySide(IEnumerable<SampleSetup.Piece> pieces, PlayerId owner, bool isLocal)
    {
        // The first comparison tells whether the point is on the local player's side, the second
        // whether that is what we want. With the local player on the left and isLocal false, a
        // point on the right gives false == false, and is taken.
        var point = Map.SpawnPoints.First(point => point.BoardSideId == match.Players.BoardSide == isLocal);
        var start = Grid.IndexToGrid(point.TileId);
        // Offsets are written as seen from the left and turned round on both axes for the right:
        // from (9, 4), an offset of (2, 1) leads to (7, 3).
        var sign = point.BoardSideId == BoardSideId.Left ? 1 : -1;
        // Each piece is spawned before the next one looks for its tile, so two of them do not get
        // the same.
        return [.. pieces.Select(Place)];

        SamplePiece Place(SampleSetup.Piece wanted)
        {
            var at = Grid.GridToWorld(new Point(start.x + sign * wanted.Offset.x, start.y + sign * wanted.Offset.y));
            // Takes the empty tile nearest to the wanted place, by distance in the world, so a
            // taken tile gives way to one close by. Throws on a full board.
            var tile = Enumerable.Range(0, Map.MapLayout.Width * Map.MapLayout.Height)
                .Where(tile => Grid.GetEntitiesOnTile(tile).Count == 0)
                .MinBy(tile => Vector3.Distance(Grid.IndexToWorld(tile), at));
            var piece = match.Pieces.Spawn(wanted.Definition, owner, tile);
            added.Add(piece, wanted);
            if (piece.Figure.Stance == Stance.Unit)
            {
                piece.Figure.Ring = isLocal ? allyRing : enemyRing;
                piece.Face(isLocal ? Vector3.UnitX : -Vector3.UnitX);
            }

            return piece;
        }
    }

    private string FigureOf(SamplePiece piece)
    {
        // The map's scenery draws the blockers.
        if (piece.Entity.Definition is not { Type: not EEntityType.Blocker } definition)
        {
            return "";
        }

        if (definition.Type is EEntityType.Portal or EEntityType.Trap)
        {
            piece.Figure.Stance = Stance.Fixture;
        }

        var (wanted, isDay) = (added.GetValueOrDefault(piece), match.Clock.IsDay);
        // A portal's variant tells whose it is, not the time of day.
        var variant = definition.Type != EEntityType.Portal ? (isDay ? "day" : "night")
            : piece.Tile == Map.GetPortalTileOf(match.Players) ? "ally"
            : "enemy";
        var prefab = definition.Variants.FirstOrDefault(other => other.Id.Name == variant)?.Prefab ?? definition.ObjectPrefab;
        // The setup's figure for this half comes first, then the prefab of the variant, then the
        // general one of the definition.
        return (isDay ? wanted?.Day : wanted?.Night) ?? prefab?.AssetName ?? "";
    }

    /// <summary>
    /// Picks the first collectible, or trap of another owner, on the unit's tile. The map's own
    /// traps belong to Gaia, so they spring for both players, while a player's own trap lets the
    /// player's units pass.
    /// </summary>
    private IEnumerator? EffectOn(SamplePiece unit) =>
        Grid.GetEntitiesOnTile(unit.Tile).Select(id => match.Pieces[id]).FirstOrDefault(other => other.Entity switch
        {
            { Definition.Type: EEntityType.Collectible } => true,
            { Definition.Type: EEntityType.Trap, OwnerId: var owner } => owner != unit.Entity.OwnerId,
            _ => false,
        }) is { } found ? UseUp(found, unit) : null;

    private IEnumerator UseUp(SamplePiece thing, SamplePiece unit)
    {
        var isTrap = thing.Entity.Definition?.Type == EEntityType.Trap;
        GameEngine.Module<ISoundModule>().PlaySound(isTrap ? "trap_Out" : "pickup_Gem");
        // Goes before the pause, so that no one else entering the tile meanwhile can find it.
        match.Pieces.Despawn(thing);
        if (isTrap)
        {
            unit.Figure.Play("hurt");
            // Holds the unit while it is hurt; a pickup has no such wait.
            yield return new WaitForSeconds(0.45f);
        }
    }
}
