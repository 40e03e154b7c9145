using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.UI.Framework.Display;

namespace Fennow.Toolkit.Interface;

/// <summary>For developers: prints what the device reports of its display, and what the game makes of it.</summary>
public sealed class SafeAreaPreview : Component
{
    public required Text DeviceTxt { get; set; }

    public required Text SettingsTxt { get; set; }

    public required Text AdjustmentsTxt { get; set; }

    protected override void OnStart()
    {
        var (model, density, raw) = (SafeAreaSettings.DeviceModel, SafeAreaSettings.DPI, SafeAreaSettings.GetRawArea());
        DeviceTxt.Value = $"Device:\n{model}\n\nRaw Area:\n{raw.Width}x{raw.Height}\n\nSafe Area:\n{Print(Platform.Screen.SafeArea)}\n\nDPI:\t{density}";
        SettingsTxt.Value =
            $"Run-time Settings\nDevice:\n{model}\n\nRaw Area:\n{Print(raw)}\n\nSafe Area:\n{Print(SafeAreaSettings.GetSafeArea())}\n\nDPI:\t{density}";
        AdjustmentsTxt.Value = GlobalDisplayAdjustments.GetCurrentAdjustments() is { } current
            ? $"Global Adjustments\n\nAspect Ratio:\t\t{raw.Width} / {raw.Height} = {raw.Width / raw.Height}\n"
                + $"Scale:\t\t\t{current.Scale.X:0.00},{current.Scale.Y:0.00}\nExtent:\t\t\t{current.Extent}\nKeep Size Delta:\t{current.KeepSizeDelta}"
            : "Global Adjustments:\n\nCANNOT DETERMINE ADJUSTMENTS";
    }

    private static string Print(Rect area) => $"(x:{area.X}, y:{area.Y}, width:{area.Width}, height:{area.Height})";
}
