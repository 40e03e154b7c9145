using Fennow.ContentBuilder.Drawing;

namespace Fennow.ContentBuilder.Painting.Title;

/// <summary>
/// A figure against the setting sun: dark, with a rim of light, shining eyes and perhaps a shining sign on its staff.
/// Its outlines are path data with the origin between its feet.
/// </summary>
/// <param name="Facing">1 when it looks to the right, -1 to the left.</param>
/// <param name="Trim">What of its dress catches its own light.</param>
internal sealed record TitleFigure(int Facing, HexColor Light, string[] Body, string Trim, (float X, float Y) Eyes, string? Sign = null)
{
    public static TitleFigure FireHero { get; } = new(
        Facing: 1,
        "#FFB02E",
        [
            "M-38 -172Q-70 -110 -84 -30Q0 -8 76 -30Q64 -110 38 -172Z",
            "M-46 -30h34v30h-42q-2 -18 8 -30ZM10 -30h32q16 12 16 30h-48Z",
            "M-62 -222a62 58 0 1 0 124 0a62 58 0 1 0 -124 0Z",
            "M-88 -248Q-10 -286 76 -274Q84 -262 70 -256Q-10 -256 -80 -236Q-92 -238 -88 -248Z",
            "M-58 -256L-66 -350Q-20 -378 30 -364L48 -270Z",
            "M-30 -176Q-90 -196 -136 -160Q-112 -160 -104 -150Q-124 -138 -132 -116Q-84 -126 -40 -156Z",
            "M30 -166L98 -142L90 -112L30 -122Z",
            "M84 -130a19 19 0 1 0 38 0a19 19 0 1 0 -38 0Z",
            "M86 0L110 -262L121 -261L97 0ZM100 -276h34l-9 22h-17Z",
        ],
        "M-59 -274L-61 -292L43 -301L46 -283ZM-42 -170Q0 -150 42 -172L46 -158Q0 -134 -48 -156ZM-81 -46Q0 -24 73 -46L76 -32Q0 -10 -84 -32Z",
        (16, -220),
        "M117 -274C78 -284 84 -322 98 -340C100 -328 104 -324 108 -322C104 -350 116 -372 130 -388C128 -358 152 -346 152 -312C152 -290 138 -276 117 -274Z");

    public static TitleFigure FrostHero { get; } = new(
        Facing: -1,
        "#8FE3FF",
        [
            "M-30 -176Q-36 -130 -30 -116Q-72 -70 -88 -10Q0 12 96 -10Q74 -74 32 -116Q38 -130 30 -176Z",
            "M-56 -226a56 56 0 1 0 112 0a56 56 0 1 0 -112 0Z",
            "M10 -282Q72 -274 76 -210Q82 -170 134 -146Q104 -138 88 -146Q100 -118 122 -104Q52 -104 24 -180Z",
            "M-48 -256L-62 -326L-30 -292L-22 -356L0 -300L20 -372L28 -298L58 -340L50 -256Z",
            "M-24 -170L-98 -146L-90 -118L-24 -128ZM-120 -134a17 17 0 1 0 34 0a17 17 0 1 0 -34 0Z",
            "M-96 0L-120 -290L-110 -291L-86 0Z",
        ],
        "M-51 -272Q0 -290 52 -272L51 -258Q0 -276 -48 -258ZM-32 -128Q0 -118 34 -128L32 -115Q0 -105 -31 -115ZM-83 -28Q0 -6 90 -28L96 -12Q0 10 -88 -12Z",
        (-16, -224),
        "M-118 -386l9 42l27 -18l-17 28l42 9l-42 9l17 28l-27 -18l-9 42l-9 -42l-27 18l17 -28l-42 -9l42 -9l-17 -28l27 18Z");

    public static TitleFigure Gnome { get; } = new(
        Facing: 1,
        "#FFB02E",
        [
            "M-40 -110Q-66 -60 -52 -22L-48 0h40l4 -16l6 16h50l-8 -22Q70 -60 40 -110Z",
            "M-50 -136a50 48 0 1 0 100 0a50 48 0 1 0 -100 0Z",
            "M-62 -150Q-44 -230 -40 -306Q20 -240 60 -162Q0 -150 -62 -150Z",
            "M30 -104L80 -88L76 -64L30 -70Z",
            "M72 0L76 -170h9L82 0ZM60 -166v-34l21 -24l21 24v34Z",
        ],
        "M-59 -164Q0 -164 54 -174L60 -162Q0 -150 -62 -150Z",
        (12, -132));

    public static TitleFigure Doll { get; } = new(
        Facing: -1,
        "#8FE3FF",
        [
            "M-44 -66a44 50 0 1 0 88 0a44 50 0 1 0 -88 0Z",
            "M-48 0q0 -34 22 -34t22 34ZM4 0q0 -34 22 -34t22 34Z",
            "M-54 -150a54 48 0 1 0 108 0a54 48 0 1 0 -108 0Z",
            "M-34 -184Q-58 -270 -26 -286Q4 -266 -6 -190ZM8 -190Q8 -262 44 -266Q80 -256 84 -218Q60 -222 48 -232Q46 -206 36 -182Z",
            "M-30 -104L-78 -96Q-92 -76 -72 -66L-30 -72ZM30 -104L70 -76Q76 -52 54 -52L30 -70Z",
        ],
        "M0 -102L-26 -114v24ZM0 -102L26 -114v24Z",
        (-12, -152));

    public void Paint(Canvas canvas, float x, float y, float scale) => canvas.Moved(x, y, scale, () =>
    {
        var parts = Array.ConvertAll(Body, Shape.Parse);
        var away = (x - 540) * 0.45f;
        canvas.Fill(Shape.Polygon((-70, -6), (70, -6), (away + 110, 190), (away - 110, 190)), Fill.Down(0, 190, Palette.Ink.At(0.6f), Palette.Ink.At(0)));
        canvas.Fill(Shape.Ellipse(0, -2, 112, 24), Palette.Ink.At(0.55f));
        canvas.Line(Shape.Ellipse(0, -2, 112, 24), Light, 4, opacity: 0.85f);

        canvas.Moved(Facing * 3, -2, 1, () => Array.ForEach(parts, part => canvas.Silhouette(part, "#FFE2AA", 5)));
        Array.ForEach(parts, part => canvas.Fill(part, Fill.Around(Facing * 130, -320, 330, (0, "#6A3468"), (0.5f, "#2F1B4E"), (1, "#1A1034"))));
        canvas.Fill(Shape.Parse(Trim), Light, opacity: 0.8f);
        PaintShining(canvas, Shape.Ellipse(Eyes.X - 19, Eyes.Y, 8, 12), reach: 24);
        PaintShining(canvas, Shape.Ellipse(Eyes.X + 19, Eyes.Y, 8, 12), reach: 24);
        if (Sign is not null)
        {
            PaintShining(canvas, Shape.Parse(Sign), reach: 130);
        }
    });

    private void PaintShining(Canvas canvas, Shape shape, float reach)
    {
        var (x, y) = (shape.Bounds.CentreX, shape.Bounds.CentreY);
        canvas.Fill(Shape.Circle(x, y, reach), Fill.Around(x, y, reach, (0, Light.At(0.7f)), (1, Light.At(0))));
        canvas.Silhouette(shape, Palette.Ink.At(0.8f), reach / 18);
        canvas.Fill(shape, Fill.Around(x, y + 6, reach / 3, (0.2f, Palette.White), (1, Light)));
    }
}
