using System.Numerics;

namespace Fennow.Game.UI.Framework.Display;

/// <summary>How an element is scaled on a display that the layouts were not made for.</summary>
public interface IDisplayAdjustments
{
    /// <summary>How far the display's ratio may be from the entry's.</summary>
    float Extent { get; }

    Vector2 Scale { get; }

    /// <summary>Whether the element goes on covering the same room, so that only its content is scaled.</summary>
    bool KeepSizeDelta { get; }
}

/// <summary>For displays of one shape, whichever way they are held.</summary>
public sealed record AdjustmentsForAspectRatio(float Width, float Height, Vector2 Scale, bool KeepSizeDelta = false) : IDisplayAdjustments
{
    private const float MIN_DIFFERENCE = 0.001f;

    public float Extent
    {
        get => field > 0 ? field : MIN_DIFFERENCE;
        init;
    }

    public bool IsLandscape => Width > Height;

    public bool IsPortrait => Width < Height;

    /// <param name="aspectRatio">The display's width by its height.</param>
    public bool ShouldApplyScale(float aspectRatio)
    {
        var ratio = (aspectRatio > 1) == IsLandscape ? Width / Height : Height / Width;
        return Math.Abs(ratio - aspectRatio) < Extent;
    }
}

/// <summary>For one model, before any entry for its shape.</summary>
public sealed record AdjustmentsForDevice(string DeviceModel, Vector2 Scale, bool KeepSizeDelta = false) : IDisplayAdjustments
{
    public float Extent => 0;
}

/// <summary>The adjustments that hold for every screen.</summary>
public sealed record DisplayAdjustmentsList
{
    public IReadOnlyList<AdjustmentsForAspectRatio> Adjustments { get; init; } = [];

    public IReadOnlyList<AdjustmentsForDevice> Exceptions { get; init; } = [];
}
