using Fennow.Engine.Objects;

namespace Fennow.Toolkit.Effects;

/// <summary>Tells when the animation of a teleport lets a unit come and go.</summary>
public sealed class TeleportFX : Component
{
    public event Action? onTeleportIn;

    public event Action? onTeleportOut;

    public void TeleportIn() => onTeleportIn?.Invoke();

    public void TeleportOut() => onTeleportOut?.Invoke();
}
