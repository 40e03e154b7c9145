namespace Fennow.Protocol.Backend;

/// <summary>Reads the enumerations that travel as names in texts.</summary>
internal static class MemberNamed
{
    /// <returns>The first member for an absent name: an empty chest slot has no kind, for one.</returns>
    /// <exception cref="ArgumentException">The name is not one of the enumeration's.</exception>
    public static T Of<T>(string? name)
        where T : struct, Enum => string.IsNullOrEmpty(name) ? default : Enum.Parse<T>(name);
}
