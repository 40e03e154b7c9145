using SkiaSharp;

namespace Fennow.ContentBuilder.Drawing;

/// <summary>An outline that a canvas fills, lines or clips to.</summary>
public sealed class Shape
{
    private Shape(SKPath path) => Path = path;

    internal SKPath Path { get; }

    public static Shape Rounded(Box box, float radius)
    {
        using var builder = new SKPathBuilder();
        var corner = Math.Max(0, Math.Min(radius, Math.Min(box.Width, box.Height) / 2));
        builder.AddRoundRect(new SKRoundRect(Rect(box), corner));
        return new Shape(builder.Detach());
    }

    public static Shape Rectangle(Box box) => Rounded(box, 0);

    public static Shape Circle(float x, float y, float radius) => Ellipse(x, y, radius, radius);

    public static Shape Ellipse(float x, float y, float radiusX, float radiusY)
    {
        using var builder = new SKPathBuilder();
        builder.AddOval(new SKRect(x - radiusX, y - radiusY, x + radiusX, y + radiusY));
        return new Shape(builder.Detach());
    }

    public static Shape Polygon(params ReadOnlySpan<(float X, float Y)> points) => Through(points, close: true);

    public static Shape Line(params ReadOnlySpan<(float X, float Y)> points) => Through(points, close: false);

    /// <summary>All that any of them covers, to be filled as one. They must run the same way round, as circles and boxes do.</summary>
    public static Shape Joined(IEnumerable<Shape> shapes)
    {
        using var builder = new SKPathBuilder();
        foreach (var shape in shapes)
        {
            builder.AddPath(shape.Path);
        }

        return new Shape(builder.Detach());
    }

    /// <summary>The path data of a vector image.</summary>
    public static Shape Parse(string data) =>
        new(SKPath.ParseSvgPathData(data) ?? throw new FormatException($"Path data cannot be read: {data[..Math.Min(60, data.Length)]}"));

    /// <summary>A star around a middle, its first tip at the top.</summary>
    public static Shape Star(float x, float y, int tips, float outerRadius, float innerRadius) =>
        Polygon([.. Enumerable.Range(0, 2 * tips).Select(corner =>
        {
            var (sin, cos) = MathF.SinCos(corner * MathF.PI / tips);
            var radius = corner % 2 == 0 ? outerRadius : innerRadius;
            return (x + sin * radius, y - cos * radius);
        })]);

    /// <summary>Wedges that spread from a middle, as wide as the gaps between them.</summary>
    public static Shape Rays(float x, float y, int count, float radius) =>
        Polygon([.. Enumerable.Range(0, 3 * count).Select(corner =>
        {
            var (sin, cos) = MathF.SinCos((corner / 3 + (corner % 3 - 1.5f) / 2) * MathF.Tau / count);
            return corner % 3 == 0 ? (x, y) : (x + sin * radius, y - cos * radius);
        })]);

    /// <summary>The outline of a text that begins at the origin, on its base line.</summary>
    public static Shape Lettering(string fontFile, string text, float size)
    {
        using var typeface = SKTypeface.FromFile(fontFile);
        using var font = new SKFont(typeface, size);
        return new Shape(font.GetTextPath(text));
    }

    public Box Bounds
    {
        get
        {
            var bounds = Path.TightBounds;
            return new Box(bounds.Left, bounds.Top, bounds.Width, bounds.Height);
        }
    }

    /// <summary>This shape with another one cut out of it.</summary>
    public Shape Without(Shape hole)
    {
        using var builder = new SKPathBuilder(Path);
        builder.AddPath(hole.Path);
        builder.FillType = SKPathFillType.EvenOdd;
        return new Shape(builder.Detach());
    }

    private static Shape Through(ReadOnlySpan<(float X, float Y)> points, bool close)
    {
        using var builder = new SKPathBuilder();
        builder.MoveTo(points[0].X, points[0].Y);
        foreach (var (x, y) in points[1..])
        {
            builder.LineTo(x, y);
        }

        if (close)
        {
            builder.Close();
        }

        return new Shape(builder.Detach());
    }

    internal static SKRect Rect(Box box) => new(box.Left, box.Top, box.Right, box.Bottom);
}
