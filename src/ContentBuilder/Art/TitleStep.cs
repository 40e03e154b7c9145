using Fennow.ContentBuilder.Atlases;
using Fennow.ContentBuilder.Building;
using Fennow.ContentBuilder.Checks;
using Fennow.ContentBuilder.Painting.Title;
using Fennow.Engine.UI;

namespace Fennow.ContentBuilder.Art;

/// <summary>Paints the title picture and the logo onto one atlas, which the first frame needs.</summary>
internal static class TitleStep
{
    public static BuildStep Create(ArtFolder art)
    {
        var font = art.Package(ContentFile.Read<Dictionary<string, FontEntry>>(art.FontsFile)["Cinzel-Black"].Package);
        return AtlasStep.Create("title", [font], () => [TitlePainter.Picture, LogoPainter.Picture(font)]);
    }
}
