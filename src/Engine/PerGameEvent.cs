namespace Fennow.Engine;

/// <summary>
/// An event of a class and not of its objects, with listeners of its own in each game of the process.
/// <code>
/// public static readonly PerGameEvent&lt;Action&gt; update = new();
///
/// update.Listeners?.Invoke();
/// </code>
/// </summary>
public sealed class PerGameEvent<THandler> : IEventSource<THandler>
    where THandler : Delegate
{
    private readonly PerGame<THandler?> listeners = new(static () => null);

    /// <summary>Only for the class that has the event: calling them raises it. Null while nobody listens.</summary>
    public THandler? Listeners => listeners.Value;

    public void AddListener(THandler listener) => listeners.Value = (THandler?)Delegate.Combine(Listeners, listener);

    public void RemoveListener(THandler listener) => listeners.Value = (THandler?)Delegate.Remove(Listeners, listener);

    /// <summary>In the place of <see cref="Listeners"/>, for an event that each of them hears once.</summary>
    public THandler? TakeListeners()
    {
        var taken = Listeners;
        listeners.Value = null;
        return taken;
    }
}
