namespace Fennow.Game.Core.Events;

/// <summary>As <see cref="UEventHandler"/>, with three arguments; its subscribers all stay.</summary>
public sealed class UEventHandler<T1, T2, T3> : UEventBase<UEventHandler<T1, T2, T3>.EventHandler>
{
    public delegate void EventHandler(T1 first, T2 second, T3 third);

    public void Invoke(T1 first, T2 second, T3 third) => OnTrigger?.Invoke(first, second, third);
}
