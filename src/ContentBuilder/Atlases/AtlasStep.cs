using System.Security.Cryptography;
using Fennow.ContentBuilder.Building;
using Fennow.ContentBuilder.Painting;
using Fennow.Engine.UI.Sprites;

namespace Fennow.ContentBuilder.Atlases;

/// <summary>Paints sprites onto atlases and notes where each one lies, in a table of the step's own.</summary>
internal static class AtlasStep
{
    public static BuildStep Create(string name, IReadOnlyList<string> sources, Func<IEnumerable<SpriteRecipe>> recipes) =>
        new(name, sources, output =>
        {
            var table = new SpriteTable();
            foreach (var sprite in AtlasPacker.Pack(name, recipes()).AsParallel().AsOrdered().SelectMany(page => Save(page, output)))
            {
                table.Add(sprite);
            }

            using var file = File.Create(output.File(TableOf(name)));
            SpriteTableFile.Write(table, file);
        });

    public static string TableOf(string step) => $"atlas-tables/{step}.json";

    /// <summary>An atlas is named after its pixels, so that one from a content update is never taken for one beside the program.</summary>
    private static IEnumerable<Sprite> Save(AtlasPage page, StepOutput output)
    {
        var content = page.Paint();
        var atlas = $"{page.Name}-{Convert.ToHexStringLower(SHA256.HashData(content))[..8]}";
        File.WriteAllBytes(output.File(AtlasPixels.PathOf(atlas)), content);
        return page.Sprites.Select(sprite => sprite with { Atlas = atlas });
    }
}
