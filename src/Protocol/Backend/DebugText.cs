using System.Collections;
using System.Text;

namespace Fennow.Protocol.Backend;

/// <summary>Short texts of records for the log, in one manner.</summary>
public static class DebugText
{
    public static string Pairs(params ReadOnlySpan<(string Name, object? Value)> pairs)
    {
        var text = new StringBuilder();
        foreach (var (name, value) in pairs)
        {
            text.Append(text.Length == 0 ? "" : ", ").Append(name).Append(": ")
                .Append(value is IEnumerable and not string ? $"[{List((IEnumerable)value)}]" : value);
        }

        return text.ToString();
    }

    public static string List(IEnumerable elements) => string.Join("\n", elements.Cast<object?>());

    /// <summary>The names of those that are set, each with a blank behind it.</summary>
    public static string Flags(params ReadOnlySpan<(string Name, bool IsSet)> flags)
    {
        var text = new StringBuilder();
        foreach (var (name, isSet) in flags)
        {
            text.Append(isSet ? name + " " : "");
        }

        return text.ToString();
    }
}
