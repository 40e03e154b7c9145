/*
 * Merges the tables that the atlas steps left in the output folder into one, then adds the names
 * and numbers of the icon list to it. The build hashes a step's sources before it runs, so the
 * atlas steps must be finished and their tables on disk by then.
 */
using Fennow.ContentBuilder.Art;
using Fennow.ContentBuilder.Building;
using Fennow.Engine.UI.Sprites;

namespace Fennow.ContentBuilder.Atlases;

/// <summary>Joins the tables of all atlases into the one that the game reads, and adds the names by meaning.</summary>
internal static class SpriteTableStep
{
    public static BuildStep Create(string output, ArtFolder art, IconList icons, IEnumerable<string> atlasSteps)
    {
        var tables = atlasSteps.Select(step => Path.Combine(output, AtlasStep.TableOf(step))).ToList();
        // The step gets its icons already read and does not open their file. It is a source all
        // the same, so that an edit there runs the step again.
        return new BuildStep("sprites", [art.IconsFile, .. tables], written =>
        {
            var all = new SpriteTable();
            foreach (var file in tables)
            {
                Add(all, file);
            }

            foreach (var (name, icon) in icons.Names)
            {
                all.AddName(name, icon);
            }

            foreach (var (number, name) in icons.Numbers)
            {
                all.AddNumber(number, name);
            }

            using var stream = File.Create(written.File(SpriteTableFile.Name));
            SpriteTableFile.Write(all, stream);
        });
    }

    private static void Add(SpriteTable all, string file)
    {
        using var stream = File.OpenRead(file);
        var part = SpriteTableFile.Read(stream);
        foreach (var sprite in part.Sprites.Values)
        {
            all.Add(sprite);
        }
    }
}
