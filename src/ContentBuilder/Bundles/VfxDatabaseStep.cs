using System.Text.Json;
using Fennow.ContentBuilder.Building;

namespace Fennow.ContentBuilder.Bundles;

/// <summary>Lists the visual effects: each template directly in <c>content/effects</c> is one, and its file name is its id.</summary>
internal static class VfxDatabaseStep
{
    public const string Bundle = "effects";

    public static BuildStep Create(string content)
    {
        var ids = Directory.GetFiles(Path.Combine(content, Bundle), "*.xml").Select(Path.GetFileNameWithoutExtension).Order(StringComparer.Ordinal).ToList();
        var database = new { vfxdatas = ids.Select(id => new { vfxId = id, vfxAsset = $"{Bundle}/{id}" }) };
        return new BuildStep("effect database", [], written => File.WriteAllText(written.File($"{Bundle}/VfxDatabase.json"), JsonSerializer.Serialize(database)))
        {
            Code = "Bundles",
            Facts = string.Join(' ', ids),
        };
    }
}
