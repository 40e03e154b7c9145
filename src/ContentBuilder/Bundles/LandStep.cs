using System.Text.Json;
using Fennow.ContentBuilder.Building;

namespace Fennow.ContentBuilder.Bundles;

/// <summary>
/// Makes a scene of each land in <c>content/scenes</c> and lists it for the game, so that a board only has to name its
/// land. One that needs more has a template of its own name in <c>content/maps</c>.
/// </summary>
internal static class LandStep
{
    public const string Source = "scenes";
    public const string Bundle = "maps";

    /// <summary>By its path in the content.</summary>
    public static bool IsLand(string path) => Path.GetDirectoryName(path) == Source && Path.GetExtension(path) == ".json";

    public static BuildStep Create(string content)
    {
        var lands = Directory.GetFiles(Path.Combine(content, Source), "*.json").Select(file => Path.GetFileNameWithoutExtension(file)).Order(StringComparer.Ordinal).ToList();
        var plain = lands.FindAll(name => !File.Exists(Path.Combine(content, Bundle, $"{name}.xml")));
        return new BuildStep("lands", [], written =>
        {
            plain.ForEach(name => File.WriteAllText(
                written.File($"{Bundle}/{name}.xml"), $"""<Scene><Use template="{Bundle}/Land" scenery.scene="{name}"/></Scene>"""));
            var scenes = new { sceneDatabase = lands.Select(name => new { id = name, scene = $"{Bundle}/{name}" }) };
            File.WriteAllText(written.File($"{Bundle}/Lands.json"), JsonSerializer.Serialize(scenes));
        })
        {
            Code = "Bundles",
            Facts = $"{string.Join(' ', lands)}; {string.Join(' ', plain)}",
        };
    }
}
