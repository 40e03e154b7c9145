/*
 * Holds four numbers and converts implicitly to and from the engine's Rect. Trim and Pad replace
 * the value in place, so call them on a variable; on a copy the change is lost. With X 10, Width
 * 20 and margins left 2, right 3, Trim gives 8 and 25, Pad 12 and 15.
 */
using Fennow.Engine.UI;

namespace Fennow.Game.Core.Values;

/// <summary>A rectangle as configurations store it.</summary>
public record struct SerializableRect(float X, float Y, float Width, float Height)
{
    public static implicit operator Rect(SerializableRect rect) => new(rect.X, rect.Y, rect.Width, rect.Height);

    public static implicit operator SerializableRect(Rect rect) => new(rect.X, rect.Y, rect.Width, rect.Height);

    /// <summary>Grows it by the margins.</summary>
    public void Trim(float left, float top, float right, float bottom) =>
        this = new SerializableRect(X - left, Y - top, Width + left + right, Height + top + bottom);

    /// <summary>Shrinks it by the margins.</summary>
    public void Pad(float left, float top, float right, float bottom) => Trim(-left, -top, -right, -bottom);

    public override readonly string ToString() => $"[{X}, {Y}, {Width}, {Height}]";
}
