using Fennow.Engine.Assets;
using Fennow.Engine.UI.Sprites;

namespace Fennow.ContentBuilder.Bundles;

/// <summary>What goes into one bundle: each folder of the content is one, and so are the folders of what was rendered.</summary>
/// <param name="Files">The path of each file by the name of its entry.</param>
public sealed record BundlePlan(string Name, SortedDictionary<string, string> Files)
{
    /// <summary>What only the builder or the services read.</summary>
    private static readonly string[] notShipped = ["art", "definitions", "sound", "services"];

    /// <summary>Fonts are not among them: they belong to the program.</summary>
    private static readonly string[] rendered =
    [
        "definitions", "sounds", "music", AtlasPixels.Folder, TextureDatabaseStep.Bundle, FigureTemplateStep.Bundle,
        LandStep.Bundle, VfxDatabaseStep.Bundle,
    ];

    public static IReadOnlyList<BundlePlan> Of(string content, string output)
    {
        var folders = Directory.GetDirectories(content).Where(folder => !notShipped.Contains(Path.GetFileName(folder)))
            .Concat(rendered.Select(name => Path.Combine(output, name)).Where(Directory.Exists));
        var plans = folders.GroupBy(Path.GetFileName).Select(same => OfFolders(same.Key!, same)).OrderBy(plan => plan.Name, StringComparer.Ordinal).ToList();
        plans.Find(plan => plan.Name == "sounds")?.Files.TryAdd("sounds.json", Path.Combine(output, "sounds.json"));
        plans.Find(plan => plan.Name == TextureDatabaseStep.Bundle)?.Files.TryAdd(SpriteTableFile.Name, Path.Combine(output, SpriteTableFile.Name));
        return plans.FindAll(plan => plan.Files.Count > 0);
    }

    private static BundlePlan OfFolders(string name, IEnumerable<string> folders)
    {
        SortedDictionary<string, string> files = new(StringComparer.Ordinal);
        foreach (var folder in folders)
        {
            foreach (var path in new FolderSource(folder).Paths.Where(path => Path.GetExtension(path) != ".md"))
            {
                files[path] = Path.Combine(folder, path);
            }
        }

        return new BundlePlan(name, files);
    }
}
