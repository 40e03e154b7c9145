/*
 * Picks one adjustment from the built-in table, trying the device's model first and then the
 * display's ratio. GetCurrentAdjustments makes that choice, and Apply hands it to a callback.
 * AdjustDisplay also uses the ratio search for entries of its own.
 */
namespace Fennow.Game.UI.Framework.Display;

/// <summary>Finds the built-in adjustment for this device or, failing that, for the shape of its display.</summary>
public static class GlobalDisplayAdjustments
{
    public const string GLOBAL_DISPLAY_ADJUSTMENTS = "globalDisplayAdjustments";

    private static readonly DisplayResource<DisplayAdjustmentsList> globals = new(GLOBAL_DISPLAY_ADJUSTMENTS);

    /// <summary>
    /// A table that is missing or unreadable counts as an empty one, so no adjustment is found.
    /// </summary>
    public static DisplayAdjustmentsList GetGlobals() => globals.Get() ?? new DisplayAdjustmentsList();

    public static IDisplayAdjustments? GetCurrentAdjustments()
    {
        var (globals, model) = (GetGlobals(), SafeAreaSettings.DeviceModel);
        return globals.Exceptions.FirstOrDefault(entry => model.Length > 0 && entry.DeviceModel == model) ?? FirstForDisplay(globals.Adjustments);
    }

    /// <returns>Whether there was something to apply.</returns>
    public static bool Apply(Action<IDisplayAdjustments>? applyCallback)
    {
        if (applyCallback is null || GetCurrentAdjustments() is not { } current)
        {
            return false;
        }

        applyCallback(current);
        return true;
    }

    internal static IDisplayAdjustments? FirstForDisplay(IEnumerable<AdjustmentsForAspectRatio> entries)
    {
        var area = SafeAreaSettings.GetRawArea();
        // The first match wins, so the order of entries matters. 1536 by 2048 gives 0.75, which
        // fits an entry of 3 by 4 or 4 by 3.
        return entries.FirstOrDefault(entry => entry.ShouldApplyScale(area.Width / area.Height));
    }
}
