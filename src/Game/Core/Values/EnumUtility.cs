using System.Reflection;

namespace Fennow.Game.Core.Values;

/// <summary>Enumeration members in ascending order of their values.</summary>
public static class EnumUtility
{
    /// <summary>Without a match, <paramref name="value"/> is the first member.</summary>
    public static bool TryParse<T>(string name, bool isCaseSensitive, out T value)
        where T : struct, Enum
    {
        var comparison = isCaseSensitive ? StringComparison.Ordinal : StringComparison.OrdinalIgnoreCase;
        var place = Array.FindIndex(Enum.GetNames<T>(), member => member.Equals(name, comparison));
        value = All<T>()[Math.Max(place, 0)];
        return place >= 0;
    }

    /// <summary>After the last member comes the first.</summary>
    public static T Next<T>(this T src)
        where T : struct, Enum
    {
        var members = All<T>();
        return members[(Array.IndexOf(members, src) + 1) % members.Length];
    }

    public static T[] All<T>()
        where T : struct, Enum => Enum.GetValues<T>();

    public static T? GetAttribute<T>(this Enum enumVal)
        where T : Attribute =>
        enumVal.GetType().GetField(enumVal.ToString())?.GetCustomAttributes<T>(inherit: false).FirstOrDefault();
}
