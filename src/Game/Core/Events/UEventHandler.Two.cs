namespace Fennow.Game.Core.Events;

/// <summary>As <see cref="UEventHandler"/>, with two arguments; its subscribers all stay.</summary>
public sealed class UEventHandler<T1, T2> : UEventBase<UEventHandler<T1, T2>.EventHandler>
{
    public delegate void EventHandler(T1 first, T2 second);

    public void Invoke(T1 first, T2 second) => OnTrigger?.Invoke(first, second);

    /// <inheritdoc cref="UEventHandler.RaiseSafely"/>
    public void RaiseSafely(T1 first, T2 second) =>
        SafeEvents.CallEach(OnTrigger, (first, second), static (subscriber, both) => subscriber(both.first, both.second));
}
