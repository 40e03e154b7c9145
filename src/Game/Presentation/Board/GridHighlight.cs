/*
 * Builds zones from templates and keeps them in a list, oldest first, which decides who marks a
 * tile that several zones share. Adding or removing a zone hands out the marks of all zones anew,
 * so the shared tiles of a removed zone pass to another that holds them. The effects for guard
 * stoppers are kept apart, and go all at once.
 */
using System.Numerics;
using Fennow.Engine.Templates;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match.Board;
using Fennow.Game.Presentation.Effects;
using Fennow.Protocol.Match;

namespace Fennow.Game.Presentation.Board;

/// <inheritdoc cref="IGridHighlight"/>
internal sealed class GridHighlight(Vector3 gridPosition, GridHighlightConfig config, IGridModule gridModule, float tileSize, bool flipped)
    : IGridHighlight
{
    private readonly IVfxModule vfxModule = GameEngine.Module<IVfxModule>();
    private readonly List<GridZoneHighlight> highlightedZones = [];
    private readonly List<VfxObject> guardStopperVfxs = [];

    public GridZoneHighlight HighlightZone(IEnumerable<int> tiles, EGridHighlightType type) =>
        HighlightZone(tiles, GameEngine.Platform.Assets.Get<Template>(config.GetHighlightPrefab(type).ToString()));

    // All zones lie at one height. Among renderers of one order the later lies over the earlier, as in the list.
    public GridZoneHighlight HighlightZone(IEnumerable<int> tiles, Template template)
    {
        var zone = template.Instantiate<GridZoneHighlight>(GameEngine.Platform);
        zone.Transform.Position = new Vector3(0, gridPosition.Y, 0);
        zone.SetTilesToHighlight(tiles.Select(gridModule.IndexToGrid), gridModule, tileSize, flipped);
        highlightedZones.Add(zone);
        MarkTiles();
        return zone;
    }

    public void RemoveHighlightedZone(GridZoneHighlight zone)
    {
        // A zone that is not in the list, such as one already removed, is left alone.
        if (highlightedZones.Remove(zone))
        {
            zone.Object.Destroy();
            MarkTiles();
        }
    }

    public void DisplayGuardStoppers(IEnumerable<int> tiles) =>
        guardStopperVfxs.AddRange(tiles.Select(tile => vfxModule.SpawnVfx(gridModule.IndexToWorld(tile), config.GuardStopperVfx)));

    public void RemoveGuardStoppers()
    {
        guardStopperVfxs.ForEach(stopper => stopper.Dispose(isInstant: true));
        guardStopperVfxs.Clear();
    }

    /// <summary>A tile shows the mark of one zone only, the latest: two colours over each other would be mud.</summary>
    private void MarkTiles()
    {
        HashSet<Point> marked = [];
        // The first zone to claim a tile keeps it, so the latest goes first, and the stable sort
        // then moves background zones to the end. With A, B (background) and C added in that
        // order, C claims first, then A, then B.
        foreach (var zone in Enumerable.Reverse(highlightedZones).OrderBy(static zone => zone.IsBackground))
        {
            zone.MarkTiles(marked, gridModule, tileSize);
        }
    }
}
