namespace Fennow.Toolkit;

/// <summary>Marks a function that native code calls back.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class MonoPInvokeCallbackAttribute : Attribute
{
    /// <param name="type">The delegate through which it is called; only for the reader.</param>
    public MonoPInvokeCallbackAttribute(Type type)
    {
    }
}
