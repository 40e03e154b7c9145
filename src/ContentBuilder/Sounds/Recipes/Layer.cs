namespace Fennow.ContentBuilder.Sounds.Recipes;

/// <summary>One source of sound with its envelope and filters. Effects, instruments and creatures are made of these.</summary>
internal sealed record Layer(
    string Kind = "tone", double At = 0, double? Time = null, double Gain = 0, double Pan = 0, Curve? Pitch = null, double[]? Env = null,
    string Instrument = "", string Notes = "", double Every = 0.1, Repeat? Repeat = null,
    Curve? Low = null, Curve? High = null, Curve? Band = null, double Q = 0.7, bool Follow = false, double Drive = 0,
    double[]? Vibrato = null, double[]? Tremolo = null,
    string Wave = "", double[]? Partials = null, int Unison = 1, double Spread = 12, double Density = 60,
    double Ratio = 2, Curve? Index = null, string Body = "bar", double Decay = 1, double Bright = 0.5,
    string Vowel = "a", double Size = 1, double Rough = 0, double Breath = 0)
{
    public double[] Env { get; } = Env ?? [0.002, 0.2, 0, 0.1];

    /// <summary>How long the key is held: without a given time, sounds that die away by themselves may do so.</summary>
    public double Held => Time ?? (Env[2] > 0 ? 0.3 : 60);
    public double Seconds(double held) => Env[2] > 0 ? held + Env[3] : Math.Min(held + Env[3], Env[0] + Env[1]);
}
