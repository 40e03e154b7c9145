using System.Numerics;
using Fennow.Engine.Input;

namespace Fennow.Engine.UI;

/// <summary>What happens where the content ends.</summary>
public enum ScrollEdge
{
    /// <summary>It gives a little and springs back.</summary>
    Elastic,
    Clamped,

    /// <summary>There is no end.</summary>
    Free,
}

/// <summary>
/// Shows a part of a larger content, which the player moves by dragging, by the wheel or by scroll bars. Let go in
/// motion it rolls out.
/// </summary>
public sealed class ScrollView : InterfaceComponent, IDragBegin, IDrag, IDragEnd, IWheel, IMoving, IArranged
{
    private const float WheelNotch = 140;

    /// <summary>What is left of the speed after a second of rolling.</summary>
    private const float Rolling = 0.1f;

    /// <summary>How fast it springs back and follows the wheel: shares of the way in a second.</summary>
    private const float Spring = 14;

    private const float Resting = 0.5f;

    private Vector2 dragStart;
    private Vector2 contentStart;
    private Vector2 lastPosition;
    private Vector2 velocity;
    private Vector2 glide;
    private bool isDragged;
    private ScrollView? outer;
    private RectTransform? hung;

    /// <summary>Tells the new <see cref="NormalizedPosition"/>.</summary>
    public event Action<Vector2>? Moved;

    /// <summary>Its first child when not set.</summary>
    public RectTransform? Content { get; set; }

    public bool IsHorizontal { get; set; }

    public bool IsVertical { get; set; } = true;

    public ScrollEdge Edge { get; set; }

    /// <summary>Over how many units the content fades away at an edge behind which it goes on.</summary>
    public float SoftEdge { get; set; } = 56;

    public ScrollBar? HorizontalBar { get; set; }

    public ScrollBar? VerticalBar { get; set; }

    /// <summary>Which part is seen: 0 is the left and lower end, 1 the right and upper one.</summary>
    public Vector2 NormalizedPosition
    {
        get
        {
            var hidden = Hidden;
            var place = (Area.Rect.Min - ContentMin) / Vector2.Max(hidden, Vector2.One);
            return new Vector2(hidden.X > 0 ? place.X : 0, hidden.Y > 0 ? place.Y : 1);
        }
        set
        {
            Stop();
            HangContent();
            // A list that was filled just now has to have its new size first.
            Platform.Interface.Layout.Run();
            Shift(Area.Rect.Min - (value * Vector2.Max(Hidden, Vector2.Zero)) - ContentMin);
        }
    }

    private Vector2 ContentMin => Content is { } content
        ? new Vector2(content.LocalPosition.X, content.LocalPosition.Y) + (content.Rect.Min * Scale)
        : default;

    private Vector2 ContentSize => Content is { } content ? content.Size * Scale : default;

    private Vector2 Scale => Content is { } content ? new Vector2(content.LocalScale.X, content.LocalScale.Y) : Vector2.One;

    /// <summary>1 for each direction in which it moves.</summary>
    private Vector2 Axes => new(IsHorizontal ? 1 : 0, IsVertical ? 1 : 0);

    /// <summary>How much larger the content is than what is seen of it.</summary>
    private Vector2 Hidden => ContentSize - Area.Size;

    /// <summary>How far the content stands away from where it may at most be.</summary>
    private Vector2 Beyond
    {
        get
        {
            if (Edge == ScrollEdge.Free)
            {
                return Vector2.Zero;
            }

            var before = ContentMin - Area.Rect.Min;
            var after = before + Hidden;
            return Axes * new Vector2(
                Hidden.X <= 0 || before.X > 0 ? before.X : Math.Min(after.X, 0),
                Hidden.Y <= 0 || after.Y < 0 ? after.Y : Math.Max(before.Y, 0));
        }
    }

    public void OnDragBegin(PointerEvent pointer)
    {
        // A row of cards that moves sideways leaves the other direction to the page around it.
        var way = Vector2.Abs(pointer.Position - pointer.PressPosition);
        outer = way.X > way.Y ? (IsHorizontal ? null : Outer) : IsVertical ? null : Outer;
        if (outer is not null)
        {
            outer.OnDragBegin(pointer);
            return;
        }

        Stop();
        isDragged = true;
        dragStart = ToLocal(pointer.PressPosition);
        lastPosition = contentStart = ContentMin;
        Platform.Interface.Motions.Start(this);
    }

    public void OnDrag(PointerEvent pointer)
    {
        if (outer is not null)
        {
            outer.OnDrag(pointer);
            return;
        }

        if (!isDragged)
        {
            return;
        }

        Shift(contentStart + ToLocal(pointer.Position) - dragStart - ContentMin);
        if (Edge == ScrollEdge.Elastic)
        {
            var beyond = Beyond;
            Shift(Yield(beyond) - beyond);
        }
    }

    public void OnDragEnd(PointerEvent pointer)
    {
        outer?.OnDragEnd(pointer);
        outer = null;
        isDragged = false;
    }

    public void OnWheel(PointerEvent pointer)
    {
        // A wheel without a second axis moves what can only go sideways.
        var notches = IsVertical || pointer.Wheel.X != 0 ? pointer.Wheel : new Vector2(-pointer.Wheel.Y, 0);
        Glide(-notches * WheelNotch);
    }

    /// <summary>Moves just as far as it takes to see something in the content.</summary>
    public void Reveal(RectTransform target)
    {
        var center = Area.ToLocal(target.ToWorld(new Vector3(target.Rect.Center, 0)));
        var half = target.Size / 2;
        var (min, max) = (new Vector2(center.X, center.Y) - half, new Vector2(center.X, center.Y) + half);
        Stop();
        Glide(Vector2.Max(Area.Rect.Min - min, Vector2.Zero) + Vector2.Min(Area.Rect.Max - max, Vector2.Zero));
    }

    /// <summary>Moves the content smoothly by this much, or up to its end.</summary>
    public void Glide(Vector2 way)
    {
        glide += way;
        Platform.Interface.Motions.Start(this);
    }

    /// <summary>Ends all motion where it is.</summary>
    public void Stop()
    {
        velocity = glide = Vector2.Zero;
        isDragged = false;
    }

    bool IMoving.Move(float seconds)
    {
        if (!IsRunning || seconds <= 0)
        {
            return IsRunning;
        }

        if (isDragged)
        {
            velocity = Vector2.Lerp(velocity, (ContentMin - lastPosition) / seconds, Math.Min(1, seconds * 15));
            lastPosition = ContentMin;
            return true;
        }

        var input = Platform.Input;
        if (input.IsPressed(PointerButton.Left) && Area.Contains(input.PointerPosition))
        {
            velocity = glide = Vector2.Zero;
        }

        var step = glide * (1 - MathF.Exp(-seconds * Spring));
        glide -= step;
        velocity *= MathF.Pow(Rolling, seconds);
        Shift(step + (velocity * seconds));

        var beyond = Beyond;
        if (beyond != Vector2.Zero)
        {
            velocity = glide = Vector2.Zero;
            Shift(-beyond * (Edge == ScrollEdge.Elastic ? 1 - MathF.Exp(-seconds * Spring) : 1));
        }

        var isResting = velocity.Length() < 20 && glide.Length() < Resting && beyond.Length() < Resting;
        if (isResting)
        {
            Shift(glide);
            Stop();
        }

        return !isResting;
    }

    void IArranged.OnArranged()
    {
        HangContent();
        // The content may have become smaller than where it had been scrolled to.
        if (!isDragged && !Platform.Interface.Motions.Contains(this))
        {
            Shift(-Beyond);
        }

        var before = ContentMin - Area.Rect.Min;
        Get<RectMask>()?.Softness = (Soft(-before), Soft(before + Hidden));
        HorizontalBar?.Show(NormalizedPosition.X, Area.Size.X / Math.Max(ContentSize.X, 1));
        VerticalBar?.Show(NormalizedPosition.Y, Area.Size.Y / Math.Max(ContentSize.Y, 1));
    }

    protected override void OnCreated()
    {
        Content ??= Object.Children.Count > 0 ? Object.Children[0].Transform as RectTransform : null;
        if (HorizontalBar is { } across)
        {
            across.Changed += fraction => NormalizedPosition = NormalizedPosition with { X = fraction };
        }

        if (VerticalBar is { } down)
        {
            down.Changed += fraction => NormalizedPosition = NormalizedPosition with { Y = fraction };
        }
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Platform.Interface.Arranged.Add(this);
    }

    protected override void OnDisabled()
    {
        Stop();
        Platform.Interface.Arranged.Remove(this);
        base.OnDisabled();
    }

    private Vector2 Soft(Vector2 hidden) => Axes * Vector2.Clamp(hidden, Vector2.Zero, new Vector2(SoftEdge));

    private ScrollView? Outer => Object.Parent?.GetInParents<ScrollView>();

    /// <summary>A content begins at the upper left and grows away from there, whatever its own anchors say.</summary>
    private void HangContent()
    {
        if (hung == Content || Content is null)
        {
            return;
        }

        hung = Content;
        var (min, max, pivot) = (Content.AnchorMin, Content.AnchorMax, Content.Pivot);
        if (IsHorizontal)
        {
            min.X = max.X = pivot.X = 0;
        }

        if (IsVertical)
        {
            min.Y = max.Y = pivot.Y = 1;
        }

        (Content.AnchorMin, Content.AnchorMax, Content.Pivot) = (min, max, pivot);
        Content.AnchoredPosition *= new Vector2(IsHorizontal ? 0 : 1, IsVertical ? 0 : 1);
    }

    private Vector2 ToLocal(Vector2 pixel)
    {
        var local = Area.ToLocal(new Vector3(pixel, 0));
        return new Vector2(local.X, local.Y);
    }

    /// <summary>The further it is pulled beyond its end, the less it follows.</summary>
    private Vector2 Yield(Vector2 beyond)
    {
        var size = Vector2.Max(Area.Size, Vector2.One);
        return beyond * 0.55f / (Vector2.One + (Vector2.Abs(beyond) * 0.55f / size));
    }

    private void Shift(Vector2 way)
    {
        way *= Axes;
        if (way == Vector2.Zero || Content is null)
        {
            return;
        }

        Content.AnchoredPosition += way;
        Moved?.Invoke(NormalizedPosition);
    }
}
