using System.Numerics;
using Fennow.Engine.Objects;
using Fennow.Engine.Templates;

namespace Fennow.Engine.UI;

/// <summary>A row of a <see cref="LoopList"/>, which shows one item after another.</summary>
public interface ILoopCell
{
    void ScrollCellContent(object data);

    /// <summary>The row leaves the screen and will be given another item.</summary>
    void ScrollCellReturn();
}

/// <summary>
/// The content of a scroll view with any number of rows of one height: it has only as many of them as can be seen, and
/// moves those that leave at one end to the other.
/// </summary>
public sealed class LoopList : InterfaceComponent, IArranged
{
    private readonly List<Row> rows = [];
    private IReadOnlyList<object> items = [];
    private ScrollView? view;
    private float rowHeight;
    private int first;
    private int last;

    /// <summary>A row; its height holds for all.</summary>
    public Template? RowTemplate { get; set; }

    public float Spacing { get; set; }

    public IReadOnlyList<object> Items => items;

    private float Step => rowHeight + Spacing;

    /// <summary>Shows other items, or the same list after it changed.</summary>
    public void Show(IReadOnlyList<object> newItems)
    {
        items = newItems;
        foreach (var row in rows)
        {
            Clear(row);
        }

        // Unlike any range, so that the rows also go when no item is left.
        (first, last) = (-1, -1);
        if (rows.Count == 0 && items.Count > 0)
        {
            AddRow();
        }

        Area.Size = Area.Size with { Y = Math.Max(0, (items.Count * Step) - Spacing) };
    }

    void IArranged.OnArranged()
    {
        if (view is null || rows.Count == 0)
        {
            return;
        }

        var top = Area.ToLocal(view.Area.ToWorld(new Vector3(view.Area.Rect.Max, 0))).Y;
        var above = Area.Rect.Max.Y - top;
        var newFirst = Math.Clamp((int)MathF.Floor(above / Step), 0, Math.Max(0, items.Count - 1));
        // Always as many, so that no row is switched off and on while the list moves.
        var newLast = Math.Min(items.Count - 1, newFirst + (int)MathF.Ceiling(view.Area.Size.Y / Step));
        if (newFirst == first && newLast == last)
        {
            return;
        }

        (first, last) = (newFirst, newLast);
        foreach (var row in rows)
        {
            if (row.Index < first || row.Index > last)
            {
                Clear(row);
            }
        }

        for (var index = first; index <= last; index++)
        {
            if (!IsShown(index))
            {
                Fill(FindFree() ?? AddRow(), index);
            }
        }

        foreach (var row in rows)
        {
            row.Object.SetActive(row.Index >= 0);
        }
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        view = Object.GetInParents<ScrollView>();
        Platform.Interface.Arranged.Add(this);
    }

    protected override void OnDisabled()
    {
        Platform.Interface.Arranged.Remove(this);
        base.OnDisabled();
    }

    private static void Clear(Row row)
    {
        if (row.Index >= 0)
        {
            row.Index = -1;
            row.Cell?.ScrollCellReturn();
        }
    }

    private bool IsShown(int index)
    {
        foreach (var row in rows)
        {
            if (row.Index == index)
            {
                return true;
            }
        }

        return false;
    }

    private Row? FindFree()
    {
        foreach (var row in rows)
        {
            if (row.Index < 0)
            {
                return row;
            }
        }

        return null;
    }

    private void Fill(Row row, int index)
    {
        row.Index = index;
        row.Object.SetActive(true);
        var area = (RectTransform)row.Object.Transform;
        area.AnchoredPosition = area.AnchoredPosition with { Y = -index * Step };
        row.Cell?.ScrollCellContent(items[index]);
    }

    private Row AddRow()
    {
        var template = RowTemplate ?? throw new InvalidOperationException($"The list \"{Object.Name}\" has no template for its rows.");
        var created = template.Instantiate(Platform, Object);
        var area = (RectTransform)created.Transform;
        (area.AnchorMin, area.AnchorMax) = (new Vector2(area.AnchorMin.X, 1), new Vector2(area.AnchorMax.X, 1));
        area.Pivot = new Vector2(area.Pivot.X, 1);
        rowHeight = area.Size.Y;
        var row = new Row(created, created.GetInChildren<ILoopCell>());
        rows.Add(row);
        return row;
    }

    private sealed class Row(SceneObject created, ILoopCell? cell)
    {
        public readonly SceneObject Object = created;
        public readonly ILoopCell? Cell = cell;
        public int Index = -1;
    }
}
