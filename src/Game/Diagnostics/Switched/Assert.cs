using Always = Fennow.Game.Diagnostics.Assert;

namespace Fennow.Game.Diagnostics.Switched;

/// <summary>Asserts that hold only with the <see cref="DeveloperTools"/>; in a player's game they do nothing.</summary>
public static class Assert
{
    private static bool IsOff => !DeveloperTools.IsOn;

    public static void Critical(bool condition, string message) => Always.Critical(IsOff || condition, message);

    public static void Critical(bool condition, string message, params object?[] args) => CriticalFormat(condition, message, args);

    public static void CriticalFormat(bool condition, string message, params object?[] args) => Always.CriticalFormat(IsOff || condition, message, args);

    public static void Minor(bool condition, string message) => Always.Minor(IsOff || condition, message);

    public static void MinorFormat(bool condition, string message, params object?[] args) => Always.MinorFormat(IsOff || condition, message, args);

    public static void HasFlag(string flagName, string message) => Critical(Always.IsSet(flagName), message);

    public static void HasFlagFormat(string flagName, string message, params object?[] args) => CriticalFormat(Always.IsSet(flagName), message, args);

    public static void DoesntHaveFlag(string flagName, string message) => Critical(!Always.IsSet(flagName), message);

    public static void DoesntHaveFlagFormat(string flagName, string message, params object?[] args) =>
        CriticalFormat(!Always.IsSet(flagName), message, args);

    public static void SetFlag(string flagName)
    {
        if (!IsOff)
        {
            Always.SetFlag(flagName);
        }
    }

    public static void UnsetFlag(string flagName) => Always.UnsetFlag(flagName);
}
