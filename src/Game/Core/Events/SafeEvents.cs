/*
 * Calls the listeners of a delegate one by one, each inside its own try block. The public
 * overloads pack their arguments into one value and hand it to the shared loop, which the event
 * handler classes also use.
 */
using Fennow.Game.Core.Modules;

namespace Fennow.Game.Core.Events;

/// <summary>Raises an event so that an error in one listener is logged, and neither the others nor the raiser suffer.</summary>
public static class SafeEvents
{
    /// <summary>
    /// The 0 only fills the argument slot, and the lambda ignores it.
    /// </summary>
    public static void RaiseSafely(this Action? listeners) => CallEach(listeners, 0, static (listener, _) => listener());

    public static void RaiseSafely<T>(this Action<T>? listeners, T argument) =>
        CallEach(listeners, argument, static (listener, argument) => listener(argument));

    public static void RaiseSafely<T1, T2>(this Action<T1, T2>? listeners, T1 first, T2 second) =>
        CallEach(listeners, (first, second), static (listener, both) => listener(both.first, both.second));

    /// <summary>
    /// The arguments travel as a parameter so that the lambdas can be static and capture nothing.
    /// </summary>
    internal static void CallEach<TListener, TArguments>(TListener? listeners, TArguments arguments, Action<TListener, TArguments> call)
        where TListener : Delegate
    {
        // A null delegate yields no listeners, so raising an event without subscribers does
        // nothing.
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            try
            {
                call(listener, arguments);
            }
            catch (Exception error)
            {
                GameEngine.Platform.Log.Exception(error);
            }
        }
    }
}
