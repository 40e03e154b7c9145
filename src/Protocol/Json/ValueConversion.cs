using System.Collections.Concurrent;
using System.Globalization;
using System.Reflection;

namespace Fennow.Protocol.Json;

/// <summary>Brings a text, flag or number of the JSON text into the type that a member wants.</summary>
internal static class ValueConversion
{
    private static readonly ConcurrentDictionary<(Type From, Type To), MethodInfo?> implicitConversions = new();

    /// <summary>Whether it is written as one text, flag or number.</summary>
    public static bool IsSimple(Type type) => Type.GetTypeCode(Nullable.GetUnderlyingType(type) ?? type) != TypeCode.Object;

    /// <returns>Whether the value fits.</returns>
    public static bool TryConvert(object value, Type target, out object? converted)
    {
        target = Nullable.GetUnderlyingType(target) ?? target;
        converted = target.IsInstanceOfType(value)
            ? value
            : target.IsEnum ? ToEnumeration(value, target)
            : ToBasicType(value, target) ?? ByOperatorOf(target, value);

        // A number beyond the range of a fraction has been read as infinity.
        converted = converted is double.PositiveInfinity or double.NegativeInfinity or float.PositiveInfinity or float.NegativeInfinity ? null : converted;
        return converted is not null;
    }

    private static object? ToEnumeration(object value, Type target) => value switch
    {
        // By name only: the platform's parser would also take digits and lists of names.
        string name => Enum.GetNames(target).Contains(name) ? Enum.Parse(target, name) : null,
        int or long when ToBasicType(value, Enum.GetUnderlyingType(target)) is { } number => Enum.ToObject(target, number),
        _ => null,
    };

    private static object? ToBasicType(object value, Type target) => (value, Type.GetTypeCode(target)) switch
    {
        (int or long, >= TypeCode.SByte and <= TypeCode.UInt64) => InRange(value, target),
        (int or long or double, TypeCode.Single or TypeCode.Double or TypeCode.Decimal) => InRange(value, target),
        (string { Length: 1 } letter, TypeCode.Char) => letter[0],
        (string text, TypeCode.DateTime) =>
            DateTime.TryParse(text, CultureInfo.InvariantCulture, DateTimeStyles.None, out var time) ? time : null,
        _ => null,
    };

    private static object? InRange(object number, Type target)
    {
        try
        {
            return Convert.ChangeType(number, target, CultureInfo.InvariantCulture);
        }
        catch (OverflowException)
        {
            return null;
        }
    }

    private static object? ByOperatorOf(Type target, object value) => implicitConversions
        .GetOrAdd((value.GetType(), target), static pair => pair.To.GetMethod("op_Implicit", [pair.From]) is { } found
            && found.ReturnType == pair.To ? found : null)
        ?.Invoke(null, [value]);
}
