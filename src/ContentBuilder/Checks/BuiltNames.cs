using System.Text.Json;
using Fennow.ContentBuilder.Definitions.Rules;
using Fennow.ContentBuilder.Sounds;
using Fennow.Engine.UI.Sprites;
using Fennow.Protocol.Identifiers;

namespace Fennow.ContentBuilder.Checks;

/// <summary>The sprites and sounds that the build has made, for whatever names one of them.</summary>
internal sealed class BuiltNames
{
    private readonly HashSet<string> sprites;
    private readonly HashSet<string> sounds;

    public BuiltNames(string output)
    {
        using var table = File.OpenRead(Path.Combine(output, SpriteTableFile.Name));
        sprites = [.. SpriteTableFile.Read(table).Sprites.Keys];
        var clips = JsonSerializer.Deserialize<List<Clip>>(File.ReadAllBytes(Path.Combine(output, "sounds.json")), JsonSerializerOptions.Web)!;
        sounds = [.. clips.Select(clip => clip.Id)];
    }

    /// <summary>Null unless the value names a sprite or a sound that is not there.</summary>
    public (string Problem, string Remedy)? Miss(object value) => value switch
    {
        TextureId { IsValid: true, Name: var name } when !sprites.Contains(name) =>
            ($"There is no sprite \"{name}\".", ReferenceRules.Remedy(name, sprites, "Add it to art/icons.json or art/cards.json")),
        SoundId { IsValid: true, Name: var name } when !sounds.Contains(name) =>
            ($"There is no sound \"{name}\".", ReferenceRules.Remedy(name, sounds, "Add it to a file in sound/")),
        _ => null,
    };
}
