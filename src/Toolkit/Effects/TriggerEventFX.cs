using Fennow.Engine.Objects;

namespace Fennow.Toolkit.Effects;

/// <summary>Passes on one moment of its animation.</summary>
public sealed class TriggerEventFX : Component
{
    public event Action? onTriggerEvent;

    public void TriggerEvent() => onTriggerEvent?.Invoke();
}
