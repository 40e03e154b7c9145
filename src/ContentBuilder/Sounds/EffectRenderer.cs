using Fennow.ContentBuilder.Building;
using Fennow.ContentBuilder.Sounds.Files;
using Fennow.ContentBuilder.Sounds.Mixing;
using Fennow.ContentBuilder.Sounds.Music;
using Fennow.ContentBuilder.Sounds.Recipes;
using Fennow.ContentBuilder.Sounds.Synthesis;

namespace Fennow.ContentBuilder.Sounds;

/// <summary>Makes one take of one effect.</summary>
internal sealed class EffectRenderer(MusicRenderer music, EffectBank file)
{
    /// <summary>Seconds. What is longer, such as the air of a place, would take a tenth of all sounds' memory as it stands.</summary>
    private const double LongestUnpacked = 12;

    private readonly Variation vary = file.Vary ?? new Variation();

    public Clip Make(string id, int take, Effect effect, StepOutput output)
    {
        var random = new SoundRandom(id, take);
        using var bus = new Bus();
        // One shift for the whole take: its layers stay in tune with each other.
        var shift = vary.Pitch * random.Next();
        foreach (var layer in effect.Layers)
        {
            Add(bus, layer, shift, random);
        }

        using var sound = Reverb.Apply(bus, bus, effect.Room ?? file.Room ?? new ReverbSettings());
        if (effect.Loop > 0)
        {
            sound.Fold(effect.Loop);
        }
        else
        {
            sound.Trim();
        }

        var loudness = Levels.Set(sound, file.Loudness + effect.Level, Levels.Loudest);
        var isLong = sound.Seconds > LongestUnpacked;
        var name = $"sounds/{id}_{take}.{(isLong ? "ogg" : "wav")}";
        if (isLong)
        {
            VorbisFile.Save(sound, output.File(name));
        }
        else
        {
            WaveFile.Save(sound, output.File(name), effect.Stereo ?? file.Stereo);
        }

        return new Clip(id, file.Bank, [new(name, (float)sound.Seconds)], effect.Loop > 0, effect.MaxInstances, loudness, sound.Peak, effect.Feel);
    }

    private void Add(Bus bus, Layer layer, double shift, SoundRandom random)
    {
        var repeat = layer.Repeat ?? new Repeat(1, 0);
        for (var i = 0; i < repeat.Count; i++)
        {
            var start = Math.Max(0, layer.At + i * repeat.Every + repeat.Loose * random.Next() + vary.Time * (1 + random.Next()));
            var gain = layer.Gain + i * repeat.Gain + vary.Gain * random.Next();
            if (layer.Notes == "")
            {
                Sound(Signal.Semitones(shift + i * repeat.Pitch), start, gain);
            }
            // Tunes keep their pitch: only their timing and loudness vary.
            foreach (var (index, token) in layer.Notes.Split(' ', StringSplitOptions.RemoveEmptyEntries).Index())
            {
                foreach (var note in token.Split('+').Where(note => note != "."))
                {
                    Sound(Notes.Hertz(Notes.Number(note)) * Signal.Semitones(i * repeat.Pitch), start + index * layer.Every, gain);
                }
            }
        }

        void Sound(double root, double start, double gain)
        {
            var parts = layer.Instrument == "" ? [layer with { At = 0, Gain = 0, Pan = 0 }] : music.Instrument(layer.Instrument).Layers;
            foreach (var part in parts)
            {
                Synth.Play(bus, part, root, layer.Instrument == "" ? layer.Held : layer.Time ?? 1, random, start, gain, layer.Pan);
            }
        }
    }
}
