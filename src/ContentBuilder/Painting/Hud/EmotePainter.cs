using Fennow.ContentBuilder.Drawing;
using Fennow.ContentBuilder.Painting.Icons;

namespace Fennow.ContentBuilder.Painting.Hud;

/// <summary>The emotes: the sun and the moon with three faces each. All measures are of a square of 160, the face in its middle.</summary>
internal sealed class EmotePainter(Canvas canvas, IconSet icons)
{
    private const float Size = 160;
    private const float Middle = Size / 2;
    private const float Stroke = 6;

    public static IEnumerable<SpriteRecipe> Recipes(IconSet icons)
    {
        SpriteRecipe Emote(string name, Action<EmotePainter> paint) =>
            new($"emotes/{name}", Size, Size, (canvas, _) => paint(new EmotePainter(canvas, icons))) { Margin = 4 };

        return
        [
            Emote("Hello", static painter => painter.Hello()),
            Emote("WellPlayed", static painter => painter.WellPlayed()),
            Emote("Thanks", static painter => painter.Thanks()),
            Emote("Wow", static painter => painter.Wow()),
            Emote("Oops", static painter => painter.Oops()),
            Emote("Thinking", static painter => painter.Thinking()),
        ];
    }

    private void Hello()
    {
        Sun();
        Eye(61, 72);
        Eye(99, 72);
        OpenSmile();
        Prop("hand", new Box(96, 84, 68, 68), "#FFFDF2", "#F3DFB6");
    }

    private void WellPlayed()
    {
        Moon();
        Draw("M50 74q10-15 20 0M90 74q10-15 20 0");
        OpenSmile();
        Prop("thumb-up", new Box(94, 88, 70, 70), "#FFF0B0", "#F2A93A");
    }

    private void Thanks()
    {
        Sun();
        Draw("M50 72q10 13 20 0M90 72q10 13 20 0M66 98q14 14 28 0");
        Prop("hearts", new Box(98, 94, 64, 64), "#FFC2D8", "#F0588C");
    }

    private void Wow()
    {
        Moon();
        foreach (var x in (float[])[58, 102])
        {
            Outlined(Shape.Star(x, 68, tips: 4, outerRadius: 19, innerRadius: 8), Fill.Down(50, 86, "#FFF6C8", "#FFC34D"));
        }

        canvas.Fill(Shape.Ellipse(Middle, 107, 11, 14), Palette.Ink);
        canvas.Fill(Shape.Ellipse(Middle, 113, 6, 5), "#F0708C");
        Outlined(Shape.Star(140, 24, tips: 4, outerRadius: 18, innerRadius: 6), "#FFE9A6");
    }

    private void Oops()
    {
        Sun();
        Draw("M52 63l16 10l-16 9M108 63l-16 10l16 9M61 106q6-9 13-2t13-1t13 1");
        Outlined(Shape.Parse("M128 18c8 14 17 24 17 34a17 17 0 0 1-34 0c0-10 9-20 17-34z"), Fill.Down(18, 70, "#D9F2FF", "#3F9DF2"));
    }

    private void Thinking()
    {
        Moon();
        Eye(62, 74);
        Eye(100, 74);
        Draw("M51 55l19 1M90 50q10-9 21 0M68 106l24-4");
        foreach (var (x, y, radius) in ((float, float, float)[])[(118, 34, 5), (131, 24, 7), (148, 14, 10)])
        {
            Outlined(Shape.Circle(x, y, radius), "#FFFDF2");
        }
    }

    private void Sun()
    {
        Outlined(Shape.Star(Middle, Middle, tips: 12, outerRadius: 77, innerRadius: 58), Fill.Down(0, Size, "#FFC34D", "#EC7B1F"));
        Face(radius: 55, "#FFF6C8", "#FFC34D");
    }

    private void Moon()
    {
        Face(radius: 66, "#FFFFFF", "#A9A0EC");
        foreach (var (x, y, radius) in ((float, float, float)[])[(52, 38, 8), (72, 27, 4), (30, 66, 5), (58, 128, 6)])
        {
            canvas.Fill(Shape.Circle(x, y, radius), ((HexColor)"#7F74D0").At(0.35f));
        }
    }

    private void Face(float radius, HexColor light, HexColor shade)
    {
        Outlined(Shape.Circle(Middle, Middle, radius), Fill.Lit(68, 52, Middle, Middle, radius, (0, light), (1, shade)));
        foreach (var x in (float[])[46, 114])
        {
            canvas.Fill(Shape.Ellipse(x, 93, 10, 7), ((HexColor)"#FF7A80").At(0.55f));
        }
    }

    private void Eye(float x, float y)
    {
        canvas.Fill(Shape.Ellipse(x, y, 8, 11), Palette.Ink);
        canvas.Fill(Shape.Circle(x + 2.5f, y - 4, 3.2f), Palette.White);
    }

    private void OpenSmile()
    {
        var mouth = Shape.Parse("M61 93h38a19 21 0 0 1-38 0z");
        canvas.Silhouette(mouth, Palette.Ink, 5);
        canvas.Inside(mouth, () => canvas.Fill(Shape.Ellipse(Middle, 113, 13, 10), "#F0708C"));
    }

    private void Draw(string lines) => canvas.Line(Shape.Parse(lines), Palette.Ink, Stroke);

    private void Outlined(Shape shape, Fill fill)
    {
        canvas.Silhouette(shape, Palette.Ink, Stroke + 2);
        canvas.Fill(shape, fill);
    }

    private void Prop(string icon, Box box, HexColor top, HexColor bottom) => IconPainter.Paint(canvas, box, icons.Find(icon), top, bottom, outline: 64);
}
