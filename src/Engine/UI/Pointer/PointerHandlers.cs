namespace Fennow.Engine.UI;

public enum PointerEventKind
{
    Down,
    Up,
    Click,
    Enter,
    Exit,
    DragBegin,
    Drag,
    DragEnd,
    Wheel,
}

// Components say by these what they answer to. An event goes to the topmost thing under the pointer, or to the nearest
// one above it in the tree that answers to it, and to no other.

public interface IPointerDown
{
    void OnPointerDown(PointerEvent pointer);
}

/// <summary>Told wherever the pointer is let go.</summary>
public interface IPointerUp
{
    void OnPointerUp(PointerEvent pointer);
}

/// <summary>Pressed and let go on the same object.</summary>
public interface IPointerClick
{
    void OnPointerClick(PointerEvent pointer);
}

public interface IPointerEnter
{
    void OnPointerEnter(PointerEvent pointer);
}

public interface IPointerExit
{
    void OnPointerExit(PointerEvent pointer);
}

public interface IDragBegin
{
    void OnDragBegin(PointerEvent pointer);
}

/// <summary>What answers to this takes the drags that start on it; the press under it then clicks no more.</summary>
public interface IDrag
{
    void OnDrag(PointerEvent pointer);
}

public interface IDragEnd
{
    void OnDragEnd(PointerEvent pointer);
}

public interface IWheel
{
    void OnWheel(PointerEvent pointer);
}
