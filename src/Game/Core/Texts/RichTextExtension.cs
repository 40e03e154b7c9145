/*
 * Builds tagged strings by plain concatenation, so calls can be chained and each one wraps the
 * result of the one before: "x".Red().B() gives <b><color=red>x</color></b>. Colours go by name
 * through Named or by hex digits through the Col overloads, which all end in the one that takes a
 * string. A null text gives an empty pair of tags, and tags inside the text are left as they are.
 */
using Fennow.Engine;
using Fennow.Game.Core.Modules;

namespace Fennow.Game.Core.Texts;

/// <summary>Wraps texts in the tags that the log console and the text renderer understand.</summary>
public static class RichTextExtension
{
    public static string Lime(this string? value) => Named(value, "lime");

    public static string Cyan(this string? value) => Named(value, "cyan");

    public static string Brown(this string? value) => Named(value, "brown");

    public static string Green(this string? value) => Named(value, "green");

    public static string LightBlue(this string? value) => Named(value, "lightblue");

    public static string Magenta(this string? value) => Named(value, "magenta");

    public static string Olive(this string? value) => Named(value, "olive");

    public static string Orange(this string? value) => Named(value, "orange");

    public static string Red(this string? value) => Named(value, "red");

    public static string Silver(this string? value) => Named(value, "silver");

    public static string Teal(this string? value) => Named(value, "teal");

    public static string White(this string? value) => Named(value, "white");

    public static string Yellow(this string? value) => Named(value, "yellow");

    /// <summary>
    /// Given by its digits instead of a name, so the tag reads &lt;color=#2080ffff&gt;.
    /// </summary>
    public static string Blue(this string? value) => value.Col("2080ffff");

    public static string Pink(this string? value) => value.Col(1, 0.5f, 0.5f, 1);

    public static string Col(this string? value, float r, float g, float b, float a) => value.Col(new Color(r, g, b, a));

    /// <summary>
    /// Drops the first character of the hex text, the "#", because the overload below puts its own
    /// in front.
    /// </summary>
    public static string Col(this string? value, Color color) => value.Col(color.ToHex()[1..]);

    /// <summary>
    /// Expects the digits without "#" and inserts them unchecked.
    /// </summary>
    public static string Col(this string? value, string RRGGBBAA) => $"<color=#{RRGGBBAA}>{value}</color>";

    public static string Size(this string? value, int fontSize) => $"<size={fontSize}>{value}</size>";

    public static string B(this string? value) => $"<b>{value}</b>";

    public static string I(this string? value) => $"<i>{value}</i>";

    /// <summary>Shows in the log what the tags do.</summary>
    public static void RunMeExample()
    {
        var log = GameEngine.Platform.Log;
        log.Info("Wow! Writing logs in colour is convenient now!\n".Lime());
        // Only the wrapped pieces carry tags; the text between them keeps the console's own look.
        log.Info("We can even use " + "custom".Col(0, 0.5f, 1, 1) + " colours and " + "size,".Size(30) + " bold".B()
            + " and " + "italics.".I());
        log.Info("this\nworks".Cyan() + "\n");
        // Here the last line break lies inside the tag, while the call above adds it after the
        // closing tag.
        log.Warning("this \ndoesn't \n".Cyan());
    }

    /// <summary>
    /// Writes no "#", which is what sets a colour name apart from hex digits.
    /// </summary>
    private static string Named(string? value, string colour) => $"<color={colour}>{value}</color>";
}
