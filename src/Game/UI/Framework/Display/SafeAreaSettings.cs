using Fennow.Engine.UI;
using Fennow.Game.Core.Modules;
using Fennow.Game.Core.Values;

namespace Fennow.Game.UI.Framework.Display;

/// <summary>The part of the viewport that no notch or edge covers. In a window that is all of it.</summary>
public static class SafeAreaSettings
{
    public const string MODEL_IPHONE_XSMAX = "iPhone11,4;iPhone11,6";
    public const string SAFEAREA_FALLBACKS = "safeAreas";

    /// <summary>By how much those two models understate their safe area, at the top and at the bottom.</summary>
    private const float XsMaxOffset = 50;

    private static readonly DisplayResource<SafeAreas> fallbacks = new(SAFEAREA_FALLBACKS);

    public static string DeviceModel => GameEngine.Platform.Device.Model;

    public static float DPI => GameEngine.Platform.Screen.Density;

    public static Rect GetRawArea() => new(default, GameEngine.Platform.Screen.Size);

    /// <summary>What the device reports, corrected where it is known to be wrong.</summary>
    public static Rect GetSafeArea()
    {
        var area = GameEngine.Platform.Screen.SafeArea;
        if (IsListedIn(MODEL_IPHONE_XSMAX))
        {
            area = new Rect(area.X, area.Y - XsMaxOffset, area.Width, area.Height + (2 * XsMaxOffset));
            GameEngine.Platform.Log.Info("Applied offset to XS Max Safe Area!");
        }

        if (fallbacks.Get()?.safeAreas.FirstOrDefault(static entry => IsListedIn(entry.DeviceModel)) is not { SafeArea: var most })
        {
            return area;
        }

        if (area.Width > area.Height)
        {
            most = new SerializableRect(most.Y, most.X, most.Height, most.Width);
        }

        return new Rect(Math.Max(area.X, most.X), Math.Max(area.Y, most.Y), Math.Min(area.Width, most.Width), Math.Min(area.Height, most.Height));
    }

    public static bool HasValidSafeArea() => GetSafeArea() != default && GetRawArea() != default;

    private static bool IsListedIn(string models) => DeviceModel.Length > 0 && models.Contains(DeviceModel, StringComparison.Ordinal);
}
