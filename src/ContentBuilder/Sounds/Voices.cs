using Fennow.ContentBuilder.Sounds.Recipes;

namespace Fennow.ContentBuilder.Sounds;

/// <summary>Turns the call of a creature into a sound effect.</summary>
internal static class Voices
{
    /// <summary>What a creature says when it keeps quiet.</summary>
    public static Effect Silence { get; } = new("quiet", [new Layer("noise", Env: [0, 0.2, 0, 0])], Level: -200, Room: new ReverbSettings(Time: 0.01));

    /// <summary>
    /// Turns a call such as "ea .2 1>1.5>1.1; _ .05; o .1 1.2>.8 -3" into layers: vowels, seconds, pitch path, gain. Of one with
    /// several lines each take has the next.
    /// </summary>
    public static Effect Effect(Creature creature, string call, int take)
    {
        var layers = new List<Layer>();
        var now = 0.0;
        var lines = creature.Calls[call].Split('|');
        foreach (var syllable in lines[(take - 1) % lines.Length].Split(';', StringSplitOptions.RemoveEmptyEntries))
        {
            var words = syllable.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            var seconds = Signal.Number(words[1]);
            if (words[0] != "_")
            {
                var path = words[2].Split('>').Select(Signal.Number).ToArray();
                var glide = new Curve([.. path.Select((value, i) => (seconds * i / Math.Max(1, path.Length - 1), value * creature.Pitch))]);
                layers.AddRange(creature.Body.Select(part => part with
                {
                    At = part.At + now,
                    // The gap between two syllables stands for the consonant.
                    Time = seconds * 0.84,
                    Gain = part.Gain + (words.Length > 3 ? Signal.Number(words[3]) : 0),
                    Pitch = glide.Times(part.Pitch?.Highest ?? 1),
                    Vowel = words[0],
                }));
            }
            now += seconds;
        }
        return new Effect(creature.Feel, [.. layers, .. creature.With?.GetValueOrDefault(call) ?? []], MaxInstances: 2);
    }
}
