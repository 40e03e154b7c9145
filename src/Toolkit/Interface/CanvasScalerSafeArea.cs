using System.Numerics;
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.UI.Framework.Display;
using Fennow.Toolkit.Values;

namespace Fennow.Toolkit.Interface;

/// <summary>
/// On a screen's canvas: moves its <see cref="SafeArea"/> panels inside the safe area, and enlarges the reference size by
/// the margins, so that the content keeps its proportions.
/// </summary>
public sealed class CanvasScalerSafeArea : Component, IUpdated
{
    private int screenVersion = -1;

    /// <summary>The size that the layout was made for.</summary>
    public Vector2 OriginalReferenceResolution { get; set; } = new(1080, 1920);

    private Canvas Canvas => Get<Canvas>() ?? throw new InvalidOperationException($"\"{Object.Name}\" has no canvas to fit into the safe area.");

    public void Update()
    {
        if (screenVersion == Platform.Screen.Version)
        {
            return;
        }

        screenVersion = Platform.Screen.Version;
        if (SafeAreaSettings.HasValidSafeArea())
        {
            AdjustForSafeArea(SafeAreaSettings.GetRawArea(), SafeAreaSettings.GetSafeArea(), ignoreParentHierarchy: false);
        }
    }

    /// <param name="ignoreParentHierarchy">Whether panels further down are fitted too, besides the canvas's own children.</param>
    public void AdjustForSafeArea(Rect rawArea, Rect safeArea, bool ignoreParentHierarchy)
    {
        var canvas = Canvas;
        if (!canvas.IsTopmost)
        {
            Platform.Log.Error("CanvasScalerSafeArea::AdjustForSafeArea - Non root canvas detected, reference resolution will be ignored");
        }

        var (before, after) = MarginsOf(rawArea, safeArea);
        Fit(before, -after, ignoreParentHierarchy);
        var fractions = new Vector2(NumberUtility.ReverseNumberWithinRange(canvas.HeightMatch, 0, 1), canvas.HeightMatch);
        canvas.ReferenceSize = OriginalReferenceResolution + ((before + after) * fractions);
    }

    public void ResetAdjustments()
    {
        Fit(Vector2.Zero, Vector2.Zero, ignoreParentHierarchy: false);
        Canvas.ReferenceSize = OriginalReferenceResolution;
    }

    public static bool HaveSafeAreaMargins()
    {
        var (before, after) = MarginsOf(SafeAreaSettings.GetRawArea(), SafeAreaSettings.GetSafeArea());
        return before + after is { X: > 0 } or { Y: > 0 };
    }

    protected override void OnCreated() => Update();

    /// <summary>Whole pixels: left and below, then right and above.</summary>
    private static (Vector2 Before, Vector2 After) MarginsOf(Rect rawArea, Rect safeArea)
    {
        var before = Vector2.Truncate(safeArea.Min);
        return (before, Vector2.Truncate(Vector2.Max(Vector2.Zero, rawArea.Size - safeArea.Size - before)));
    }

    private void Fit(Vector2 offsetMin, Vector2 offsetMax, bool ignoreParentHierarchy)
    {
        // Asked by their own switch: while the canvas is being created, nothing below it counts as active yet.
        List<SafeArea> panels = [];
        Object.GetAll(panels, includeInactive: true);
        foreach (var panel in panels.Where(panel => panel.Object.IsActiveSelf && (ignoreParentHierarchy || panel.Object.Parent == Object)))
        {
            panel.SetSafeArea(offsetMin, offsetMax);
        }
    }
}
