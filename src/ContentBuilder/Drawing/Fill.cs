using SkiaSharp;

namespace Fennow.ContentBuilder.Drawing;

/// <summary>What a shape is filled or lined with: one colour, or colours that run into each other.</summary>
public sealed class Fill
{
    private readonly HexColor tone;
    private readonly SKShader? shader;

    private Fill(HexColor tone) => this.tone = tone;

    private Fill(SKShader shader)
    {
        tone = new HexColor(0, 0, 0);
        this.shader = shader;
    }

    public static implicit operator Fill(string hex) => new((HexColor)hex);

    public static implicit operator Fill(HexColor tone) => new(tone);

    /// <summary>Colours from top to bottom, evenly spaced.</summary>
    public static Fill Down(float top, float bottom, params ReadOnlySpan<HexColor> tones)
    {
        var stops = new (float, HexColor)[tones.Length];
        for (var i = 0; i < tones.Length; i++)
        {
            stops[i] = (i / (tones.Length - 1f), tones[i]);
        }

        return Down(top, bottom, stops);
    }

    /// <summary>Colours from top to bottom, each at its own place from 0 to 1.</summary>
    public static Fill Down(float top, float bottom, params (float At, HexColor Tone)[] stops) =>
        new(SKShader.CreateLinearGradient(new SKPoint(0, top), new SKPoint(0, bottom), Colours(stops), Places(stops), SKShaderTileMode.Clamp));

    /// <summary>Colours from a centre outwards.</summary>
    public static Fill Around(float x, float y, float radius, params (float At, HexColor Tone)[] stops) =>
        new(SKShader.CreateRadialGradient(new SKPoint(x, y), radius, Colours(stops), Places(stops), SKShaderTileMode.Clamp));

    /// <summary>Colours from a point towards a circle that need not lie around it evenly, as on a lit ball.</summary>
    public static Fill Lit(float fromX, float fromY, float x, float y, float radius, params (float At, HexColor Tone)[] stops) =>
        new(SKShader.CreateTwoPointConicalGradient(new SKPoint(fromX, fromY), 0, new SKPoint(x, y), radius, Colours(stops), Places(stops), SKShaderTileMode.Clamp));

    /// <summary>Colours from a centre outwards, stretched with the box; centre and radius are parts of its sides.</summary>
    public static Fill Spread(Box box, float x, float y, float radius, params (float At, HexColor Tone)[] stops) =>
        new(SKShader.CreateRadialGradient(new SKPoint(x, y), radius, Colours(stops), Places(stops), SKShaderTileMode.Clamp,
            new SKMatrix(box.Width, 0, box.Left, 0, box.Height, box.Top, 0, 0, 1)));

    internal SKPaint Paint(float opacity)
    {
        var paint = new SKPaint { IsAntialias = true, Color = Colour(tone) };
        if (shader != null)
        {
            paint.Shader = shader;
        }

        if (opacity < 1)
        {
            paint.Color = paint.Color.WithAlpha((byte)MathF.Round(paint.Color.Alpha * opacity));
        }

        return paint;
    }

    private static SKColor Colour(HexColor tone) => new(tone.Red, tone.Green, tone.Blue, (byte)MathF.Round(tone.Opacity * 255));

    private static SKColor[] Colours((float, HexColor Tone)[] stops) => [.. stops.Select(stop => Colour(stop.Tone))];

    private static float[] Places((float At, HexColor)[] stops) => [.. stops.Select(stop => stop.At)];
}
