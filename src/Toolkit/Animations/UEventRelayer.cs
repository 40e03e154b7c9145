using Fennow.Engine.Objects;

namespace Fennow.Toolkit.Animations;

/// <summary>Lets an animation's timed call raise whatever a template has wired to it.</summary>
public sealed class UEventRelayer : Component
{
    public event Action? RelayedEvent;

    public event Action<bool>? RelayedBoolEvent;

    public event Action<int>? RelayedIntEvent;

    public void TriggerRelayedEvent() => RelayedEvent?.Invoke();

    public void TriggerRelayedBoolEventOn() => RelayedBoolEvent?.Invoke(true);

    public void TriggerRelayedBoolEventOff() => RelayedBoolEvent?.Invoke(false);

    public void TriggerRelayedIntEvent(int value) => RelayedIntEvent?.Invoke(value);
}
