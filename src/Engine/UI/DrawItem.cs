using Fennow.Engine.Objects;

namespace Fennow.Engine.UI;

/// <summary>One thing to draw.</summary>
/// <param name="Source">A <see cref="Graphic"/> or an <see cref="IOrderedDrawing"/>.</param>
/// <param name="Group">The nearest group above it.</param>
/// <param name="Shift">Of the graphic and of the controls that it belongs to.</param>
/// <param name="Clip">In pixels of the viewport; nothing shows outside.</param>
/// <param name="Solid">Between this part of the clip and its edge, what is drawn fades away.</param>
/// <param name="TakesPointer">Whether the groups above it let it take the pointer.</param>
public readonly record struct DrawItem(Component Source, CanvasGroup? Group, ColorShift Shift, Rect Clip, Rect Solid, bool TakesPointer)
{
    /// <summary>Of all groups above it, as they are now; the graphic's own colour comes on top.</summary>
    public float Alpha => Group?.AlphaInside ?? 1;
}
