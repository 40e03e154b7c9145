/*
 * Checks the reported safe area on creation and at each update, and moves the panel's anchors only
 * when it differs from the last one applied.
 */
using Fennow.Engine.Objects;
using Fennow.Engine.UI;

namespace Fennow.Game.UI.Framework.Display;

/// <summary>Anchors its panel to the safe area as the device reports it.</summary>
public sealed class SafeAreaEx : InterfaceComponent, IUpdated
{
    private Rect lastSafeArea;

    public void Update()
    {
        var (screen, area) = (Platform.Screen, Platform.Screen.SafeArea);
        if (area == lastSafeArea)
        {
            return;
        }

        // Anchors are fractions of the screen: on a height of 2000, an area from 100 to 1900 gives
        // 0.05 and 0.95.
        lastSafeArea = area;
        (Area.AnchorMin, Area.AnchorMax) = (area.Min / screen.Size, area.Max / screen.Size);
        Platform.Log.Info(
            $"New safe area applied to {Object.Name}: x={area.X}, y={area.Y}, w={area.Width}, h={area.Height} on full extents w={screen.Width}, h={screen.Height}");
    }

    protected override void OnCreated() => Update();
}
