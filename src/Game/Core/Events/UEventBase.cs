using Fennow.Engine;

namespace Fennow.Game.Core.Events;

/// <summary>
/// The subscribers of an event object, called in the order in which they came. Every change replaces their sequence,
/// so that a raise under way goes on with the one it began with.
/// </summary>
public abstract class UEventBase<TCallback> : IEventSource<TCallback>
    where TCallback : Delegate
{
    private readonly List<TCallback> consumableSubscribers = [];

    protected TCallback? OnTrigger { get; private set; }

    /// <summary>Comparing with null tells whether nobody listens.</summary>
    public static bool operator ==(UEventBase<TCallback>? handler, TCallback? callback) => Equals(handler?.OnTrigger, callback);

    public static bool operator !=(UEventBase<TCallback>? handler, TCallback? callback) => !(handler == callback);

    public void operator +=(TCallback callback) => AddListener(callback);

    public void operator -=(TCallback callback) => OnTrigger = (TCallback?)Delegate.Remove(OnTrigger, callback);

    public void AddListener(TCallback c1) => OnTrigger = (TCallback?)Delegate.Combine(OnTrigger, c1);

    public void RemoveListener(TCallback c1)
    {
        OnTrigger = (TCallback?)Delegate.Remove(OnTrigger, c1);
        consumableSubscribers.Remove(c1);
    }

    public void Clear()
    {
        OnTrigger = null;
        consumableSubscribers.Clear();
    }

    public override bool Equals(object? obj) => Equals(OnTrigger, obj);

    public override int GetHashCode() => base.GetHashCode();

    private protected void AddConsumable(TCallback callback)
    {
        AddListener(callback);
        consumableSubscribers.Add(callback);
    }

    /// <summary>Drops them after a raise, also those that came during it and were not called.</summary>
    private protected void DropConsumables()
    {
        foreach (var consumable in consumableSubscribers)
        {
            OnTrigger = (TCallback?)Delegate.Remove(OnTrigger, consumable);
        }

        consumableSubscribers.Clear();
    }
}
