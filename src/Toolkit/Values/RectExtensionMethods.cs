using Fennow.Engine.UI;

namespace Fennow.Toolkit.Values;

/// <summary>Tells a rectangle that was never set.</summary>
public static class RectExtensionMethods
{
    public static bool IsEmpty(this Rect rect) => rect == default;
}
