using Fennow.Engine.Templates;

namespace Fennow.Game.Presentation.Board;

/// <summary>Outlines zones of tiles, and marks the tiles on which a guard would stop a move.</summary>
public interface IGridHighlight
{
    /// <summary>The zone lies over all that are shown already, until the caller removes it.</summary>
    GridZoneHighlight HighlightZone(IEnumerable<int> tiles, EGridHighlightType type);

    GridZoneHighlight HighlightZone(IEnumerable<int> tiles, Template template);

    /// <summary>Does nothing for a zone that is not shown.</summary>
    void RemoveHighlightedZone(GridZoneHighlight zone);

    /// <summary>In addition to those that are shown.</summary>
    void DisplayGuardStoppers(IEnumerable<int> tiles);

    void RemoveGuardStoppers();
}
