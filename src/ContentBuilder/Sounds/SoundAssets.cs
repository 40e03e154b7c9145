using System.Text.Json;
using Fennow.ContentBuilder.Building;
using Fennow.Game.Presentation.Sound;

namespace Fennow.ContentBuilder.Sounds;

/// <summary>Writes what the game's sound module reads: the database, its banks, an item for each sound and a clip for each take.</summary>
internal static class SoundAssets
{
    private const string MusicBank = "Music", AmbianceBank = "Ambiance";

    public static void Write(IReadOnlyList<Clip> sounds, StepOutput output)
    {
        // Only what differs from the defaults is written, because all items are read at each start of the game.
        var banks = sounds.GroupBy(static sound => sound.Bank).Select(bank => new
        {
            id = bank.Key,
            path = Save($"sounds/banks/{bank.Key}", new { bankId = bank.Key, sounds = bank.Select(sound => new { id = sound.Id, soundPath = Item(sound) }) }),
        });
        Save("sounds/SoundDatabase", new { banks });

        string Item(Clip sound) => Save($"sounds/items/{sound.Id}", new
        {
            internalName = sound.Id,

            soundType = $"{TypeOf(sound)}",
            loopMode = $"{(sound.Loop ? AudioLoopMode.LoopSubItem : AudioLoopMode.DoNotLoop)}",
            maxInstanceCount = sound.MaxInstances,
            subItems = sound.Takes.Select(take => new { clipPath = Save($"sounds/clips/{Path.GetFileNameWithoutExtension(take.File)}", take) }),
        });

        // Who turns the music off still wants to hear how a match has ended.
        static ESoundType TypeOf(Clip sound) => sound switch
        {
            { Bank: MusicBank, Loop: true } => ESoundType.Music,
            { Bank: AmbianceBank } => ESoundType.Ambiance,
            _ => ESoundType.Sfx,
        };

        string Save(string path, object asset)
        {
            File.WriteAllBytes(output.File(path + ".json"), JsonSerializer.SerializeToUtf8Bytes(asset, JsonSerializerOptions.Web));
            return path;
        }
    }
}
