using System.Numerics;

namespace Fennow.Engine.Templates;

/// <summary>Two points of the parent's rectangle, written as a place in words or as fractions.</summary>
internal readonly record struct Anchor(Vector2 Min, Vector2 Max)
{
    public const string Remedy =
        "Write a place such as \"center\", \"top\", \"left-top\", \"stretch\" or \"stretch-top\", or fractions of the parent: \"0 0 1 0.5\".";

    /// <summary>Each word settles its axis; "center" and "stretch" settle what the others leave open.</summary>
    public static bool TryRead(string text, out Anchor anchor)
    {
        if (AttributeText.Numbers(text, 2) is { } point)
        {
            anchor = new Anchor(new Vector2(point), new Vector2(point));
            return true;
        }

        if (AttributeText.Numbers(text, 4) is { } fractions)
        {
            anchor = new Anchor(new Vector2(fractions.AsSpan(0, 2)), new Vector2(fractions.AsSpan(2)));
            return true;
        }

        // From where to where on each axis.
        (float From, float To)? x = null, y = null, rest = null;
        anchor = default;
        foreach (var word in text.Split('-'))
        {
            switch (word)
            {
                case "left":
                    x = (0, 0);
                    break;
                case "right":
                    x = (1, 1);
                    break;
                case "bottom":
                    y = (0, 0);
                    break;
                case "top":
                    y = (1, 1);
                    break;
                case "center":
                    rest = (0.5f, 0.5f);
                    break;
                case "stretch":
                    rest = (0, 1);
                    break;
                default:
                    return false;
            }
        }

        var across = x ?? rest ?? (0.5f, 0.5f);
        var up = y ?? rest ?? (0.5f, 0.5f);
        anchor = new Anchor(new Vector2(across.From, up.From), new Vector2(across.To, up.To));
        return true;
    }
}
