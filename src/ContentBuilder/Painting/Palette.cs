using Fennow.ContentBuilder.Drawing;

namespace Fennow.ContentBuilder.Painting;

/// <summary>The colours that several painters share.</summary>
public static class Palette
{
    public static readonly HexColor Ink = "#140C24";
    public static readonly HexColor Shade = "#0A0516";
    public static readonly HexColor White = "#FFFFFF";

    /// <summary>The rim of everything that holds things, from top to bottom.</summary>
    public static readonly HexColor[] Brass = ["#FFF0BF", "#F0C064", "#B97A34", "#7B4A20", "#D9A455"];

    /// <summary>The rim of everything that can be pressed.</summary>
    public static readonly HexColor[] Jade = ["#B4FFE9", "#43CDB0", "#17806F", "#0C4F49", "#35B89C"];
}
