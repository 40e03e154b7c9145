using Fennow.ContentBuilder.Drawing;

namespace Fennow.ContentBuilder.Painting.Effects;

/// <summary>The colours of one kind of magic, from its outline inwards. The dark outline keeps it readable on any ground.</summary>
internal sealed record Inks(HexColor Edge, HexColor Deep, HexColor Light, HexColor Core)
{
    public static readonly Inks Fire = new("#7A1A14", "#F2521E", "#FFA62E", "#FFF3B0");
    public static readonly Inks Ice = new("#1B4A8F", "#5CBCF5", "#B4EEFF", "#FFFFFF");
    public static readonly Inks Lightning = new("#4420B8", "#C9B4FF", "#F6F0FF", "#FFFFFF");
    public static readonly Inks Sun = new("#94500F", "#FFBE2E", "#FFE678", "#FFFDF0");
    public static readonly Inks Gas = new("#1C4422", "#5FA82A", "#B2E63E", "#F2FFB8");
    public static readonly Inks Wood = new("#3E2019", "#A06A3C", "#DDA96C", "#FFEBC8");
    public static readonly Inks Bone = new("#3E2019", "#E0C49A", "#FFF6E0", "#FFFFFF");
    public static readonly Inks Life = new("#0A4630", "#3FE07C", "#C4FFB0", "#FFFFF0");
    public static readonly Inks Shadow = new("#230C40", "#A24CF0", "#DCAAFF", "#FBF0FF");
    public static readonly Inks Steel = new("#2A2450", "#C4CCEC", "#FFFFFF", "#FFFFFF");
    public static readonly Inks Danger = new("#5A1024", "#EE4456", "#FF8E86", "#FFF4DC");

    /// <summary>Outlined, light above and deep below.</summary>
    public void Paint(Canvas canvas, Shape shape, float outline = 9)
    {
        canvas.Silhouette(shape, Edge, outline);
        canvas.Fill(shape, Fill.Down(shape.Bounds.Top, shape.Bounds.Bottom, (0, Core), (0.4f, Light), (1, Deep)));
    }

    /// <summary>A line with a light heart.</summary>
    public void Stroke(Canvas canvas, Shape line, float width)
    {
        canvas.Line(line, Edge, width * 1.5f);
        canvas.Line(line, Deep, width);
        canvas.Line(line, Core, width * 0.45f);
    }

    /// <summary>Many shapes as one piece with one outline, each further colour smaller inside the one before.</summary>
    /// <param name="shapes">Is given what paints one shape.</param>
    public void Layer(Canvas canvas, Action<Action<Shape>> shapes, float outline)
    {
        shapes(shape => canvas.Silhouette(shape, Edge, outline));
        foreach (var (scale, ink) in new[] { (1f, Deep), (0.74f, Light), (0.45f, Core) })
        {
            canvas.Moved(0, 0, scale, () => shapes(shape => canvas.Fill(shape, ink)));
        }
    }
}
