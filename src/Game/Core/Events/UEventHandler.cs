namespace Fennow.Game.Core.Events;

/// <summary>An event that can also be listened to for its next time only.</summary>
public sealed class UEventHandler : UEventBase<UEventHandler.EventHandler>
{
    public delegate void EventHandler();

    /// <summary>Is called by the next raise and then dropped.</summary>
    public void AddConsumableListener(EventHandler c1) => AddConsumable(c1);

    public void Invoke()
    {
        if (OnTrigger is { } subscribers)
        {
            subscribers();
            DropConsumables();
        }
    }

    /// <summary>As <see cref="Invoke"/>, and an error in one subscriber is logged and hurts nobody else.</summary>
    public void RaiseSafely()
    {
        SafeEvents.CallEach(OnTrigger, 0, static (subscriber, _) => subscriber());
        DropConsumables();
    }
}
