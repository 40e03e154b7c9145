using Fennow.Engine;

namespace Fennow.Game.UI.Framework.Visuals;

/// <summary>The colours that code gives to what is locked or cannot be paid.</summary>
public static class UIColors
{
    public static Color AvailableSkinFrame { get; } = Color.FromHex("#FFD05B");

    public static Color ShopUnaffordableRed { get; } = Color.FromHex("#FF0039");

    public static Color LockedCardGrey { get; } = Color.FromHex("#94A8B2");

    public static Color LockedSkinFrame { get; } = Color.FromHex("#5C5C5C");
}
