using System.Numerics;
using System.Runtime.InteropServices;
using Fennow.Engine.Objects;

namespace Fennow.Engine.UI;

/// <summary>
/// All that the interface shows, from back to front. It is worked out again only when that may differ, and without
/// allocating. The window draws it, the pointer looks through it from its end.
/// </summary>
public sealed class DrawList
{
    /// <summary>Pixels by which shadows and ornaments may stand out of a graphic's rectangle.</summary>
    private const float Overhang = 60;

    private readonly List<Canvas> canvases = [];
    private readonly List<Run> runs = [];
    private readonly List<DrawItem> found = [];
    private readonly List<DrawItem> items = [];
    private bool isStale;
    private bool isRedrawn;
    private bool hasMasks;

    /// <summary>From back to front, as of the last layout.</summary>
    public ReadOnlySpan<DrawItem> Items => CollectionsMarshal.AsSpan(items);

    /// <summary>Differs from an earlier reading when the frame may differ too: places, colours and texts included.</summary>
    public int Version { get; private set; }

    /// <summary>Differs from an earlier reading when something appeared or went, and not when it only moved or took another colour.</summary>
    public int ContentVersion { get; private set; }

    /// <summary>The canvases that are switched on, in the order in which they were.</summary>
    public IReadOnlyList<Canvas> Canvases => canvases;

    /// <summary>Something appeared, went, changed its order, or shifts the colours of what it shows.</summary>
    internal void MarkChanged()
    {
        isStale = true;
        ContentVersion++;
    }

    /// <summary>Something that is listed looks different.</summary>
    internal void MarkRedrawn() => isRedrawn = true;

    /// <summary>Something moved. That alters the list only where masks cut off what lies outside them.</summary>
    internal void MarkMoved()
    {
        isRedrawn = true;
        isStale |= hasMasks;
    }

    internal void Add(Canvas canvas)
    {
        canvases.Add(canvas);
        MarkChanged();
    }

    internal void Remove(Canvas canvas)
    {
        canvases.Remove(canvas);
        MarkChanged();
    }

    internal void Refresh()
    {
        if (!isStale && !isRedrawn)
        {
            return;
        }

        Version++;
        isRedrawn = false;
        if (isStale)
        {
            isStale = false;
            FindItems();
        }
    }

    private void FindItems()
    {
        hasMasks = false;
        found.Clear();
        runs.Clear();
        foreach (var canvas in canvases)
        {
            if (canvas.IsTopmost && !canvas.Object.IsLeaving)
            {
                runs.Add(new Run(canvas.Order, runs.Count, canvas.Object, Surroundings.Open));
            }
        }

        // Each run may find others, which are added behind it.
        for (var i = 0; i < runs.Count; i++)
        {
            var run = runs[i];
            run.First = found.Count;
            if (run.Lone is { } lone)
            {
                found.Add(run.Around.Item(lone));
            }
            else
            {
                Visit(run.Root, run.Around);
            }

            run.Count = found.Count - run.First;
            runs[i] = run;
        }

        runs.Sort(static (a, b) => a.Order != b.Order ? a.Order.CompareTo(b.Order) : a.Number.CompareTo(b.Number));
        items.Clear();
        foreach (var run in runs)
        {
            items.AddRange(CollectionsMarshal.AsSpan(found).Slice(run.First, run.Count));
        }
    }

    private void Visit(SceneObject visited, Surroundings around)
    {
        var components = visited.Components;
        // A group or a mask holds for its own object's graphic as well, wherever it stands among the components.
        for (var i = 0; i < components.Count; i++)
        {
            switch (components[i])
            {
                case CanvasGroup { IsRunning: true } group:
                    (group.Outer, around.Group) = (around.Group, group);
                    around.Shift = around.Shift.Then(group.Shift);
                    around.TakesPointer &= group.TakesPointer;
                    break;
                case RectMask { IsRunning: true } mask:
                    hasMasks = true;
                    around.Clip = around.Clip.Intersect(mask.Area.Bounds);
                    around.Solid = around.Solid.Intersect(mask.SolidBounds);
                    break;
                case Control { IsRunning: true } control:
                    around.Shift = around.Shift.Then(control.Shift);
                    break;
            }
        }

        for (var i = 0; i < components.Count; i++)
        {
            switch (components[i])
            {
                case Graphic { IsRunning: true } graphic when IsInside(around.Clip, graphic.Area):
                    found.Add(around.Item(graphic));
                    break;
                case IOrderedDrawing drawing when components[i].IsRunning:
                    runs.Add(new Run(drawing.Order, runs.Count, visited, around) { Lone = components[i] });
                    break;
            }
        }

        var children = visited.Children;
        for (var i = 0; i < children.Count; i++)
        {
            var child = children[i];
            if (!child.IsActive || child.IsLeaving)
            {
                continue;
            }

            var canvas = child.Get<Canvas>();
            if (canvas is { IsRunning: true, IsOrderedAlone: true })
            {
                // A list that drops down is not cut off by the page that it drops out of.
                runs.Add(new Run(canvas.Order, runs.Count, child, around with { Clip = Rect.Everything, Solid = Rect.Everything }));
            }
            else if (canvas is null or { IsRunning: true })
            {
                Visit(child, around);
            }
        }
    }

    /// <summary>Most of a long list lies outside its mask.</summary>
    private static bool IsInside(Rect clip, RectTransform area) =>
        clip == Rect.Everything || new Rect(clip.Min - new Vector2(Overhang), clip.Size + new Vector2(2 * Overhang)).Overlaps(area.Bounds);

    /// <summary>What the objects above say about those below.</summary>
    private struct Surroundings
    {
        public CanvasGroup? Group;
        public ColorShift Shift;
        public Rect Clip;
        public Rect Solid;
        public bool TakesPointer;

        public static Surroundings Open => new() { Shift = ColorShift.None, Clip = Rect.Everything, Solid = Rect.Everything, TakesPointer = true };

        public readonly DrawItem Item(Component source) =>
            new(source, Group, source is Graphic graphic ? graphic.Shift.Then(Shift) : Shift, Clip, Solid, TakesPointer);
    }

    /// <summary>Items that lie together: those of a canvas, or a single thing with an order of its own.</summary>
    private struct Run(int order, int number, SceneObject root, Surroundings around)
    {
        public readonly int Order = order;
        public readonly int Number = number;
        public readonly SceneObject Root = root;
        public readonly Surroundings Around = around;
        public Component? Lone;
        public int First;
        public int Count;
    }
}
