/*
 * Recognises one markup tag at the start of a text and reads the values that colour and size tags
 * carry. TryRead checks only the tag's form; TextPieceReader then calls TryReadColor or
 * TryReadSize, and a value that fails there leaves the tag in the text as well.
 */
namespace Fennow.Engine.UI;

/// <summary>
/// The order matters: TryRead takes Color and everything after it as kinds that need a value.
/// </summary>
internal enum TextTagKind { Bold, Italic, Color, Size, Sprite }

/// <summary>One markup tag of a text, such as <c>&lt;size=75%&gt;</c> or <c>&lt;/b&gt;</c>.</summary>
internal readonly ref struct TextTag
{
    private TextTag(TextTagKind kind, bool isClosing, ReadOnlySpan<char> value, int length)
    {
        Kind = kind;
        IsClosing = isClosing;
        Value = value;
        Length = length;
    }

    public TextTagKind Kind { get; }
    public bool IsClosing { get; }
    public ReadOnlySpan<char> Value { get; }

    /// <summary>Characters that it takes in the text.</summary>
    public int Length { get; }

    /// <summary>Whatever is no known tag stays part of the text, so that "1 &lt; 2" and a wrong tag are both seen.</summary>
    public static bool TryRead(ReadOnlySpan<char> text, out TextTag tag)
    {
        tag = default;
        // For "<size=75%>" the end is 9, the name "size", the value "75%" and the length 10. An
        // end below 2 means no '>' or nothing before it, so inside[0] exists below.
        var end = text.IndexOf('>');
        if (end < 2 || text[0] != '<')
        {
            return false;
        }

        var inside = text[1..end];
        var isClosing = inside[0] == '/';
        if (isClosing)
        {
            inside = inside[1..];
        }

        var equals = inside.IndexOf('=');
        var name = equals < 0 ? inside : inside[..equals];
        var value = equals < 0 ? [] : inside[(equals + 1)..].Trim('"');
        TextTagKind? kind = name.Trim() switch
        {
            "b" => TextTagKind.Bold,
            "i" => TextTagKind.Italic,
            "color" => TextTagKind.Color,
            "size" => TextTagKind.Size,
            "sprite" or "sprite name" => TextTagKind.Sprite,
            _ => null,
        };
        if (kind is null)
        {
            return false;
        }

        var needsValue = kind >= TextTagKind.Color && !isClosing;
        // Refuses both a missing value and a needless one, as in "<color>", "<b=1>" or
        // "</size=3>".
        if (needsValue == value.IsEmpty)
        {
            return false;
        }

        tag = new TextTag(kind.Value, isClosing, value, end + 1);
        return true;
    }

    public static bool TryReadColor(ReadOnlySpan<char> value, out Color color)
    {
        var hex = value switch
        {
            "black" => "#000000",
            "blue" => "#0000FF",
            "brown" => "#A52A2A",
            "cyan" => "#00FFFF",
            "green" => "#008000",
            "grey" => "#808080",
            "lightblue" => "#ADD8E6",
            "lime" => "#00FF00",
            "magenta" => "#FF00FF",
            "olive" => "#808000",
            "orange" => "#FFA500",
            "purple" => "#800080",
            "red" => "#FF0000",
            "silver" => "#C0C0C0",
            "teal" => "#008080",
            "white" => "#FFFFFF",
            "yellow" => "#FFFF00",
            _ => value,
        };
        return Color.TryFromHex(hex, out color);
    }

    /// <summary>A number, a fraction of the usual size ("75%") or a difference from it ("+6").</summary>
    public static bool TryReadSize(ReadOnlySpan<char> value, float usual, out float size)
    {
        // The value must not be empty, which TryRead ensures for opening size tags.
        var isFraction = value[^1] == '%';
        var isDifference = value[0] is '+' or '-';
        if (!float.TryParse(isFraction ? value[..^1] : value, out size))
        {
            return false;
        }

        // With a usual size of 34, "75%" gives 25.5, "+6" gives 40 and "-6" gives 28. The percent
        // sign goes before the plus: "+50%" is 17. A result of zero or less, as from "-40", is
        // refused.
        size = isFraction ? usual * size / 100 : isDifference ? usual + size : size;
        return size > 0;
    }
}
