using Fennow.ContentBuilder.Building;
using Fennow.ContentBuilder.Checks;
using Fennow.Engine.UI;

namespace Fennow.ContentBuilder.Art;

/// <summary>Copies the fonts of fonts.json under the names that it gives them, and the list itself beside them.</summary>
internal static class FontStep
{
    public static BuildStep Create(ArtFolder art)
    {
        var fonts = ContentFile.Read<Dictionary<string, FontEntry>>(art.FontsFile);
        return new BuildStep("fonts", [art.FontsFile, .. fonts.Values.Select(font => art.Package(font.Package))], output =>
        {
            File.Copy(art.FontsFile, output.File($"fonts/{FontLibrary.ListName}"), overwrite: true);
            foreach (var (name, font) in fonts)
            {
                File.Copy(art.Package(font.Package), output.File($"fonts/{name}.ttf"), overwrite: true);
            }
        });
    }
}
