namespace Fennow.Engine.Assets;

/// <summary>The theme's colours by name, usable wherever an authored file asks for a colour.</summary>
public sealed class Palette
{
    private readonly Dictionary<string, Color> colors = new(StringComparer.OrdinalIgnoreCase)
    {
        ["white"] = Color.White,
        ["black"] = Color.Black,
        ["clear"] = Color.Clear,
    };

    public IReadOnlyCollection<string> Names => colors.Keys;

    public Color this[string name]
    {
        get => colors[name];
        set => colors[name] = value;
    }

    /// <summary>Reads a name, <c>#RRGGBB</c> or <c>#RRGGBBAA</c>, also a name with another alpha: <c>night/50%</c>.</summary>
    public bool TryRead(string text, out Color color)
    {
        if (Color.TryFromHex(text, out color) || colors.TryGetValue(text, out color))
        {
            return true;
        }

        var slash = text.IndexOf('/');
        if (slash > 0 && text.EndsWith('%') && int.TryParse(text.AsSpan(slash + 1, text.Length - slash - 2), out var percent)
            && TryRead(text[..slash], out color))
        {
            color = color.WithAlpha(percent / 100f);
            return true;
        }

        return false;
    }
}
