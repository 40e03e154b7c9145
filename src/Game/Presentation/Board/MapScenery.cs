using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Engine.World;
using Fennow.Game.Match;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Board.Maps;
using Fennow.Game.Match.Entities.Players;

namespace Fennow.Game.Presentation.Board;

/// <summary>
/// Lays out the scenery of a map's scene for each new board, as the local player sees it. The scenery draws the map's
/// blockers itself, in the look of its land.
/// </summary>
public sealed class MapScenery : Component
{
    /// <summary>What the scenery takes for a tile that something else stands on: it grows no flowers there.</summary>
    private const string Bare = "o";

    public required Scenery Scenery { get; set; }

    /// <summary>The letter by which sceneries know a blocker, for the name of its definition.</summary>
    public Dictionary<string, string> Marks { get; set; } = [];

    private static IGridModule GridModule => GamePlayEngine.Module<IGridModule>();

    protected override void OnCreated() => GridModule.OnBoardSizeChanged += LayOut;

    protected override void OnDestroyed() => GridModule.OnBoardSizeChanged -= LayOut;

    private void LayOut(Rect borders)
    {
        var map = GamePlayEngine.Module<IMapModule>().MapLayout;
        var letters = Enumerable.Repeat(".", map.Width * map.Height).ToArray();
        foreach (var tile in map.Tiles)
        {
            letters[tile.TileIndex] = tile.Content.Select(entry => Marks.GetValueOrDefault(entry.Id.Name ?? "")).Max() ?? Bare;
        }

        // The first tile lies near and to the left, on a flipped board far and to the right.
        if (GamePlayEngine.Module<IPlayerModule>().IsFlippedBoard())
        {
            Array.Reverse(letters);
        }

        string[] rows = [.. letters.Chunk(map.Width).Select(row => string.Concat(row)).Reverse()];
        // The same board as in the last match keeps its land, which takes long to build.
        if (!rows.SequenceEqual(Scenery.Rows))
        {
            Scenery.Rows = rows;
        }
    }
}
