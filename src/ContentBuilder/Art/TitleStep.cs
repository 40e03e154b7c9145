using Fennow.ContentBuilder.Atlases;
using Fennow.ContentBuilder.Building;
using Fennow.ContentBuilder.Checks;
using Fennow.ContentBuilder.Drawing;
using Fennow.ContentBuilder.Painting.Title;
using Fennow.Engine.UI;
using Fennow.Engine.UI.Sprites;

namespace Fennow.ContentBuilder.Art;

/// <summary>Paints the title image and the logo onto one atlas, which the first frame needs.</summary>
internal static class TitleStep
{
    public static BuildStep Create(ArtFolder art)
    {
        var font = art.Package(ContentFile.Read<Dictionary<string, FontEntry>>(art.FontsFile)["Cinzel-Black"].Package);
        return AtlasStep.Create("title", [font], () => [TitlePainter.Recipe, LogoPainter.Recipe(font)]);
    }

    /// <summary>The icon of the game's window.</summary>
    public static BuildStep CreateEmblem() => new("emblem", [], static output =>
    {
        const int Side = 128;
        using var sheet = new AtlasBitmap(Side, Side);
        sheet.Paint(0, 0, Side, Side, scale: 1, margin: 0, static canvas => LogoPainter.PaintEmblem(canvas, Side));
        File.WriteAllBytes(output.File(AtlasPixels.Emblem), sheet.ToAtlasFile());
    });
}
