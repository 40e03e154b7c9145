/*
 * Passes each check on to the Assert of the outer namespace, which the alias Always names because
 * plain Assert would mean this class here. The condition looks at the symbols of the calling code,
 * and a call that is left out does not evaluate its arguments either, so they must have no effect
 * that the program needs.
 */
using System.Diagnostics;
using Always = Fennow.Game.Diagnostics.Assert;

namespace Fennow.Game.Diagnostics.Switched;

/// <summary>Asserts for checks that cost time. A build without <see cref="Condition"/> leaves out each call, with all that it would work out.</summary>
public static class Assert
{
    public const string Condition = "ASSERT";

    [Conditional(Condition)]
    public static void Critical(bool condition, string message) => Always.Critical(condition, message);

    /// <summary>
    /// A call with a message alone takes the overload above, so braces in it are not read as
    /// placeholders.
    /// </summary>
    [Conditional(Condition)]
    public static void Critical(bool condition, string message, params object?[] args) => Always.CriticalFormat(condition, message, args);

    [Conditional(Condition)]
    public static void CriticalFormat(bool condition, string message, params object?[] args) => Always.CriticalFormat(condition, message, args);

    [Conditional(Condition)]
    public static void Minor(bool condition, string message) => Always.Minor(condition, message);

    [Conditional(Condition)]
    public static void MinorFormat(bool condition, string message, params object?[] args) => Always.MinorFormat(condition, message, args);

    [Conditional(Condition)]
    public static void HasFlag(string flagName, string message) => Always.HasFlag(flagName, message);

    /// <summary>
    /// Looks the flag up itself and reports through CriticalFormat.
    /// </summary>
    [Conditional(Condition)]
    public static void HasFlagFormat(string flagName, string message, params object?[] args) => Always.CriticalFormat(Always.IsSet(flagName), message, args);

    [Conditional(Condition)]
    public static void DoesntHaveFlag(string flagName, string message) => Always.DoesntHaveFlag(flagName, message);

    [Conditional(Condition)]
    public static void DoesntHaveFlagFormat(string flagName, string message, params object?[] args) =>
        Always.DoesntHaveFlagFormat(flagName, message, args);

    /// <summary>
    /// Left out like the checks, so a flag set here should be checked only through this class: an
    /// unswitched HasFlag would not find it in a build without the symbol.
    /// </summary>
    [Conditional(Condition)]
    public static void SetFlag(string flagName) => Always.SetFlag(flagName);

    [Conditional(Condition)]
    public static void UnsetFlag(string flagName) => Always.UnsetFlag(flagName);
}
