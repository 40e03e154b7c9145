using Fennow.ContentBuilder.Building;
using Fennow.ContentBuilder.Painting;
using Fennow.Engine.UI.Sprites;

namespace Fennow.ContentBuilder.Atlases;

/// <summary>Paints pictures onto atlases and notes where each one lies, in a table of the step's own.</summary>
internal static class AtlasStep
{
    public static BuildStep Create(string name, IReadOnlyList<string> sources, Func<IEnumerable<Picture>> pictures) =>
        new(name, sources, output =>
        {
            var table = new SpriteTable();
            var pages = AtlasPacker.Pack(name, pictures());
            foreach (var page in pages)
            {
                foreach (var sprite in page.Sprites)
                {
                    table.Add(sprite);
                }
            }
            Parallel.ForEach(pages, page => page.Save(output.File(FileOf(page))));
            using var file = File.Create(output.File(TableOf(name)));
            SpriteTableFile.Write(table, file);
        });

    public static string TableOf(string step) => $"atlases/{step}.json";

    private static string FileOf(AtlasPage page) => $"atlases/{page.Name}{AtlasPixels.FileEnding}";
}
