using System.Reflection;

namespace Fennow.Engine.Templates;

/// <summary>
/// Lets a component's event call a public method: one that takes what the event tells, one that takes nothing, or one
/// that takes a value from the template, as in <c>click="ShowTab(2)"</c>.
/// </summary>
internal static class EventCall
{
    /// <summary>Null when none of the methods fits the event.</summary>
    /// <param name="read">Reads the template's value as the method's parameter.</param>
    public static Delegate? Connect(Type eventType, object target, IEnumerable<MethodInfo> methods, string? argument, Func<string, Type, object?> read)
    {
        foreach (var method in methods)
        {
            if (method.ReturnType != typeof(void) && argument is null)
            {
                continue;
            }

            var call = argument is null
                ? Delegate.CreateDelegate(eventType, target, method, throwOnBindFailure: false) ?? WithoutEvent(eventType, target, method)
                : WithArgument(eventType, target, method, argument, read);
            if (call is not null)
            {
                return call;
            }
        }

        return null;
    }

    private static Delegate? WithoutEvent(Type eventType, object target, MethodInfo method) =>
        method.GetParameters().Length == 0 ? Adapt(eventType, method.CreateDelegate<Action>(target)) : null;

    private static Delegate? WithArgument(Type eventType, object target, MethodInfo method, string argument, Func<string, Type, object?> read)
    {
        if (method.GetParameters() is not [var parameter] || read(argument, parameter.ParameterType) is not { } value)
        {
            return null;
        }

        object?[] values = [value];
        return Adapt(eventType, () => method.Invoke(target, BindingFlags.DoNotWrapExceptions, null, values, null));
    }

    /// <summary>Drops what the event tells.</summary>
    private static Delegate? Adapt(Type eventType, Action call)
    {
        var told = eventType.GetMethod("Invoke")!.GetParameters().Select(static parameter => parameter.ParameterType).ToArray();
        var adapter = typeof(Adapter).GetMethods().FirstOrDefault(method => method.Name == nameof(Adapter.Call) && method.GetParameters().Length == told.Length);
        var fitting = told.Length > 0 ? adapter?.MakeGenericMethod(told) : adapter;
        return fitting is null ? null : Delegate.CreateDelegate(eventType, new Adapter(call), fitting, throwOnBindFailure: false);
    }

    private sealed class Adapter(Action call)
    {
        public void Call() => call();

        public void Call<T>(T first) => call();

        public void Call<T1, T2>(T1 first, T2 second) => call();

        public void Call<T1, T2, T3>(T1 first, T2 second, T3 third) => call();
    }
}
