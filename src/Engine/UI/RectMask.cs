using System.Numerics;

namespace Fennow.Engine.UI;

/// <summary>What lies below its object shows, and takes the pointer, only inside its upright rectangle.</summary>
public sealed class RectMask : InterfaceComponent
{
    /// <summary>Over how many units what it cuts off fades away at the left and lower edge, and at the right and upper one.</summary>
    public (Vector2 Min, Vector2 Max) Softness
    {
        get;
        set
        {
            if (field != value)
            {
                field = value;
                Platform.Interface.Drawing.MarkMoved();
            }
        }
    }

    /// <summary>The part of its bounds in which nothing fades.</summary>
    internal Rect SolidBounds
    {
        get
        {
            var (bounds, unit) = (Area.Bounds, Area.Bounds.Size / Vector2.Max(Area.Size, Vector2.One));
            return new Rect(bounds.Min + (Softness.Min * unit), bounds.Size - ((Softness.Min + Softness.Max) * unit));
        }
    }
}
