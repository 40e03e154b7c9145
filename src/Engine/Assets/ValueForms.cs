/*
 * Turns the type that a value should have into a sentence on how to write it. RemedyFor tries
 * enums, then the table of exact types, then anything enumerable, and gives an empty string if
 * none fits.
 */
using System.Collections;
using System.Numerics;

namespace Fennow.Engine.Assets;

/// <summary>Tells authors how a value is written.</summary>
internal static class ValueForms
{
    /// <summary>
    /// Looked up by exact type, so a derived type does not find its base type's sentence.
    /// </summary>
    private static readonly IReadOnlyDictionary<Type, string> forms = new Dictionary<Type, string>
    {
        [typeof(string)] = "Write a text in quotes.",
        [typeof(bool)] = "Write true or false.",
        [typeof(int)] = "Write a whole number.",
        [typeof(long)] = "Write a whole number.",
        [typeof(float)] = "Write a number.",
        [typeof(double)] = "Write a number.",
        [typeof(Color)] = "Write \"#RRGGBB\", \"#RRGGBBAA\" or the name of a colour of the theme.",
        [typeof(Vector2)] = "Write [x, y].",
        [typeof(Vector3)] = "Write [x, y, z].",
        [typeof(Vector4)] = "Write [x, y, z, w].",
        [typeof(Quaternion)] = "Write [x, y, z, w].",
        [typeof(Curve)] = "Write \"linear\", \"smooth\", a number or points in order of time: [[0, 1], [1, 3]].",
        [typeof(Gradient)] = "Write a colour, a list of colours or stops in order: [[0, \"#FFFFFF\"], [1, \"#000000\"]].",
    };

    /// <summary>Empty when the type has a form of its own.</summary>
    public static string RemedyFor(Type type)
    {
        // A nullable type is written like the one inside it: int? gives "Write a whole number."
        type = Nullable.GetUnderlyingType(type) ?? type;
        // The table has to come before the test for lists: a string is enumerable too and would be
        // told to be one. An enum lists its names, so PointerButton gives "Write one of Left,
        // Right, Middle."
        return type.IsEnum ? $"Write one of {string.Join(", ", Enum.GetNames(type))}."
            : forms.TryGetValue(type, out var form) ? form
            : type.IsAssignableTo(typeof(IEnumerable)) ? "Write a list: [ ... ]."
            : "";
    }
}
