/*
 * Checks conditions and reports those that fail: the minor checks log an error and return, the
 * critical ones throw an InvalidOperationException. The variants with arguments build their text
 * through FormatString, and only once the condition has failed. SetFlag and UnsetFlag keep a set
 * of named marks, which HasFlag and its opposites test with a critical check.
 */
using System.Diagnostics.CodeAnalysis;
using System.Text;
using Fennow.Engine;

namespace Fennow.Game.Diagnostics;

/// <summary>
/// Says what has to be true: a minor assert logs that it is not and goes on, a critical one throws. Those of
/// <see cref="Switched.Assert"/> hold only in debug builds.
/// </summary>
public static class Assert
{
    /// <summary>
    /// Only the keys count: a flag is set while its name is present, and the stored value is not
    /// read.
    /// </summary>
    private static readonly PerGame<Dictionary<string, bool>> flags = new(() => []);
    /// <summary>
    /// Shared by all messages, so GetMessage clears it first; otherwise the text of the previous
    /// failure would stand in front.
    /// </summary>
    private static readonly PerGame<StringBuilder> stringBuilder = new(() => new StringBuilder());

    public static void Minor(bool condition, string message)
    {
        if (!condition)
        {
            Debug.LogError(GetMinorMessage(message));
        }
    }

    public static void MinorFormat(bool condition, string message, params object?[] args)
    {
        if (!condition)
        {
            Debug.LogError(GetMinorMessage(FormatString(message, args)));
        }
    }

    /// <summary>
    /// The attribute tells the compiler that the condition holds after the call, so code behind
    /// Critical(x is not null, ...) may use x without a null warning.
    /// </summary>
    public static void Critical([DoesNotReturnIf(false)] bool condition, string message)
    {
        if (!condition)
        {
            throw new InvalidOperationException(GetCriticalMessage(message));
        }
    }

    public static void CriticalFormat([DoesNotReturnIf(false)] bool condition, string message, params object?[] args)
    {
        if (!condition)
        {
            throw new InvalidOperationException(FormatString(message, args));
        }
    }

    /// <summary>Setting a flag that is set is a fault.</summary>
    public static void SetFlag(string flagName) => flags.Value.Add(flagName, true);

    /// <summary>
    /// Unsetting a flag that is not set does nothing, as Remove then just returns false.
    /// </summary>
    public static void UnsetFlag(string flagName) => flags.Value.Remove(flagName);

    public static void HasFlag(string flagName, string message) => Critical(IsSet(flagName), message);

    public static void DoesntHaveFlag(string flagName, string message) => Critical(!IsSet(flagName), message);

    public static void DoesntHaveFlagFormat(string flagName, string message, params object?[] args) =>
        CriticalFormat(!IsSet(flagName), message, args);

    /// <summary>A fault in the message must not hide the fault that it tells of.</summary>
    public static string FormatString(string? baseString, params object?[]? args)
    {
        // A bare null passed for the params array ends here too. string.Format would answer it
        // with an ArgumentNullException, which the catch below does not take.
        if (baseString is null || args is null)
        {
            return "(Base string is empty. Couldn't format with provided parameters)";
        }

        try
        {
            return string.Format(baseString, args);
        }
        catch (FormatException)
        {
            // Reached by a stray brace or a placeholder without an argument: "{1}" with a single
            // argument gives this notice followed by the raw "{1}".
            return "(Couldn't format with provided parameters) " + baseString;
        }
    }

    public static string GetMinorMessage(string message) => GetMessage("Assert Warning:", message);

    public static string GetCriticalMessage(string message) => GetMessage("Assert Exception", message);

    public static string GetMessage(string messageHeader, string message) => stringBuilder.Value.Clear()
        .AppendLine(messageHeader)
        .AppendLine(message)
        .AppendLine("StackTrace:")
        .AppendLine(Environment.StackTrace)
        .ToString();

    internal static bool IsSet(string flagName) => flags.Value.ContainsKey(flagName);
}
