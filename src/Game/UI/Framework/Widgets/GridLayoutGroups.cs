using Fennow.Engine.UI;

namespace Fennow.Game.UI.Framework.Widgets;

/// <summary>A grid whose incomplete last line is aligned by itself.</summary>
public class AdjustedGridLayoutGroup : Grid
{
    public AdjustedGridLayoutGroup() => AlignsLastLine = true;
}

/// <summary>An adjusted grid that is filled from its last child to its first, as the collections list their cards.</summary>
public sealed class InversedGridLayoutGroup : AdjustedGridLayoutGroup
{
    public InversedGridLayoutGroup() => IsReversed = true;

    /// <summary>How many of so many cells stand on the last line, in a grid with a fixed number of columns or rows.</summary>
    public int GetOrphanCount(int childCount)
    {
        var line = Math.Max(1, Columns > 0 ? Columns : Rows);
        return childCount % line is > 0 and var rest ? rest : line;
    }
}
