using System.Numerics;
using Fennow.Engine.UI;

namespace Fennow.Toolkit.Interface;

/// <summary>A panel that the <see cref="CanvasScalerSafeArea"/> above it keeps inside the safe area.</summary>
public sealed class SafeArea : InterfaceComponent
{
    public void SetSafeArea(Vector2 offsetMin, Vector2 offsetMax)
    {
        Area.Stretch();
        (Area.OffsetMin, Area.OffsetMax) = (offsetMin, offsetMax);
    }
}
