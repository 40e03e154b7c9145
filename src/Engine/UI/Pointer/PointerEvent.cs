using System.Numerics;
using Fennow.Engine.Objects;

namespace Fennow.Engine.UI;

/// <summary>
/// What a pointer is doing. It is the same object from the press to the release, so that whoever was told of the press
/// can still take the click back.
/// </summary>
public sealed class PointerEvent
{
    /// <summary>In pixels of the viewport, like all positions here.</summary>
    public Vector2 Position { get; internal set; }

    /// <summary>Since the event before.</summary>
    public Vector2 Movement { get; internal set; }

    public Vector2 PressPosition { get; internal set; }

    /// <summary>Notches of the wheel, up and right positive.</summary>
    public Vector2 Wheel { get; internal set; }

    /// <summary>The topmost thing under the pointer, in the interface or in the world.</summary>
    public SceneObject? Target { get; internal set; }

    /// <summary>Where it meets the world; only when no part of the interface lies before it.</summary>
    public Vector3? WorldPoint { get; internal set; }

    /// <summary>Whether the press followed another one so soon, and so near, that the player may have meant a single one.</summary>
    public bool IsDoubleClick { get; internal set; }

    /// <summary>Whether the release will click. A long press clears it.</summary>
    public bool IsEligibleForClick { get; set; }

    /// <summary>True from the begin of a drag until after its end, so also for the click that the same release brings.</summary>
    public bool IsDragging { get; internal set; }
}
