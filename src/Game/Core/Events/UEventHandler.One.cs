namespace Fennow.Game.Core.Events;

/// <summary>As <see cref="UEventHandler"/>, with an argument.</summary>
public sealed class UEventHandler<T> : UEventBase<UEventHandler<T>.EventHandler>
{
    public delegate void EventHandler(T argument);

    /// <summary>Is called by the next raise and then dropped.</summary>
    public void AddConsumableListener(EventHandler c1) => AddConsumable(c1);

    public void Invoke(T argument)
    {
        if (OnTrigger is { } subscribers)
        {
            subscribers(argument);
            DropConsumables();
        }
    }

    /// <inheritdoc cref="UEventHandler.RaiseSafely"/>
    public void RaiseSafely(T argument)
    {
        SafeEvents.CallEach(OnTrigger, argument, static (subscriber, argument) => subscriber(argument));
        DropConsumables();
    }
}
