using Fennow.ContentBuilder.Building;

namespace Fennow.ContentBuilder.Art;

/// <summary>Copies the fonts of fonts.json under the names that it gives them.</summary>
internal static class FontStep
{
    public static BuildStep Create(ArtFolder art)
    {
        var fonts = JsonFile.Read<Dictionary<string, string>>(art.FontsFile);
        return new BuildStep("fonts", [art.FontsFile, .. fonts.Values.Select(art.Package)], output =>
        {
            foreach (var (name, file) in fonts)
                File.Copy(art.Package(file), output.File($"fonts/{name}.ttf"), overwrite: true);
        });
    }
}
