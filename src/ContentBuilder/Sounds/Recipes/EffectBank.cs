namespace Fennow.ContentBuilder.Sounds.Recipes;

/// <summary>One file of effects: a bank of sounds that share loudness, room and variation.</summary>
/// <param name="SilentTakes">How many takes of a call are silent: so often a creature keeps quiet.</param>
internal sealed record EffectBank(string Bank, string About = "", double Loudness = -16, bool Stereo = false, int Variants = 1,
    Variation? Vary = null, ReverbSettings? Room = null, Dictionary<string, Effect>? Sounds = null,
    Dictionary<string, Creature>? Creatures = null, Dictionary<string, double>? CallLevels = null, Dictionary<string, int>? SilentTakes = null);
