/*
 * Goes through the JSON of each sound item and reports the settings that are not in one of two
 * lists of names: ofItem for the item itself, ofTake for the entries of its "subItems". It works
 * on the raw JSON, so it sees names whether or not the item classes have them.
 */
using System.Text;
using System.Text.Json;
using Fennow.Engine;
using Fennow.Engine.Assets;
using Fennow.Game.Presentation.Sound;

namespace Fennow.ContentBuilder.Checks;

/// <summary>Refuses what is set on a sound and changes nothing in how it plays, so that nobody tunes it in vain.</summary>
internal static class SoundCheck
{
    private const string Items = "sounds/items/";

    /// <summary>
    /// The names come from the properties of SoundItem, so renaming one there changes what is
    /// accepted here. Case is ignored.
    /// </summary>
    private static readonly HashSet<string> ofItem = new(StringComparer.OrdinalIgnoreCase)
    {
        nameof(SoundItem.InternalName), nameof(SoundItem.SoundType), nameof(SoundItem.Volume), nameof(SoundItem.LoopMode),
        nameof(SoundItem.MaxInstanceCount), nameof(SoundItem.SubItems),
    };

    private static readonly HashSet<string> ofTake = new(StringComparer.OrdinalIgnoreCase) { nameof(SoundSubItem.ClipPath) };

    public static IReadOnlyList<Finding> Run(Platform platform) =>
    [
        .. platform.Assets.Paths.Where(static path => path.StartsWith(Items, StringComparison.Ordinal))
            .SelectMany(path => Check(path, Encoding.UTF8.GetString(platform.Assets.Read(path)!))),
    ];

    public static IEnumerable<Finding> Check(string path, string text)
    {
        // The elements are only valid while the document is open; the returned list is filled
        // before it is disposed, so this must not become a lazy query.
        using var item = JsonDocument.Parse(text);
        var takes = item.RootElement.TryGetProperty("subItems", out var list) ? list.EnumerateArray().SelectMany(static take => take.EnumerateObject()) : [];
        return
        [
            .. item.RootElement.EnumerateObject().Where(static setting => !ofItem.Contains(setting.Name))
                .Concat(takes.Where(static setting => !ofTake.Contains(setting.Name)))
                .Select(setting => new Finding(
                    path, ContentLine.In(text, $"\"{setting.Name}\""), setting.Name, "This setting changes nothing in how the sound plays.", "Leave it out, and write it into the recipe.")),
        ];
    }
}
