using System.Globalization;
using System.Numerics;
using Fennow.Engine.Animation;

namespace Fennow.Engine.Templates;

/// <summary>
/// Reads an attribute as the type that its field has. Numbers of a vector stand side by side; whatever data assets can
/// hold is written as it is there: a name, or a list in brackets.
/// </summary>
internal static class AttributeText
{
    public static bool TryRead(Platform platform, string text, Type type, out object? value)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        value = null;
        if (type == typeof(string))
        {
            value = text;
        }
        else if (type == typeof(bool))
        {
            value = bool.TryParse(text, out var flag) ? flag : null;
        }
        else if (type == typeof(int))
        {
            value = int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number : null;
        }
        else if (type == typeof(float))
        {
            value = Numbers(text, 1) is [var number] ? number : null;
        }
        else if (type.IsEnum)
        {
            value = !char.IsAsciiDigit(text.FirstOrDefault()) && Enum.TryParse(type, text, ignoreCase: true, out var name) ? name : null;
        }
        else if (type == typeof(Color))
        {
            value = platform.Theme.Palette.TryRead(text, out var color) ? color : null;
        }
        else if (type == typeof(Vector2))
        {
            value = Numbers(text, 2) is { } parts ? new Vector2(parts) : null;
        }
        else if (type == typeof(Vector3))
        {
            value = Numbers(text, 3) is { } parts ? new Vector3(parts) : null;
        }
        else if (type == typeof(Vector4))
        {
            value = Numbers(text, 4) is { } parts ? new Vector4(parts) : null;
        }
        else if (type == typeof(StateMachine))
        {
            value = platform.Assets.Find<StateMachine>(text);
        }
        else
        {
            return platform.AssetReader.TryReadText(text, type, out value);
        }

        return value is not null;
    }

    /// <summary>Null when there are not as many numbers; a single one may stand for all.</summary>
    public static float[]? Numbers(string text, int count)
    {
        var parts = text.Split([' ', ',', '[', ']'], StringSplitOptions.RemoveEmptyEntries);
        var numbers = new float[count];
        if (parts.Length != count && parts.Length != 1)
        {
            return null;
        }

        for (var i = 0; i < count; i++)
        {
            if (!float.TryParse(parts[parts.Length == 1 ? 0 : i], NumberStyles.Float, CultureInfo.InvariantCulture, out numbers[i]))
            {
                return null;
            }
        }

        return numbers;
    }
}
