using Fennow.Game.Core.Values;

namespace Fennow.Game.UI.Framework.Display;

/// <summary>The safe areas of devices that do not report theirs rightly.</summary>
public sealed record SafeAreas
{
    public IReadOnlyList<SafeAreaForDevice> safeAreas { get; init; } = [];

    public Margins AppleSafeAreaMargins { get; init; }
}

/// <summary>One device's entry; only its models and its safe area are used.</summary>
public sealed record SafeAreaForDevice
{
    public string Name { get; init; } = "";

    /// <summary>May name several models.</summary>
    public string DeviceModel { get; init; } = "";

    /// <summary>As the device stands upright.</summary>
    public SerializableRect SafeArea { get; init; }

    public SerializableRect Cutout { get; init; }

    public Margins Margins { get; init; }

    public bool IsPortrait => SafeArea.Width < SafeArea.Height;

    public bool IsLandscape => SafeArea.Width > SafeArea.Height;
}

/// <summary>Room on each side, in pixels.</summary>
public readonly record struct Margins(float Top, float Bottom, float Left, float Right)
{
    public bool IsEmpty() => this == default;
}
