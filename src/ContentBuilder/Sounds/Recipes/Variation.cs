namespace Fennow.ContentBuilder.Sounds.Recipes;

/// <summary>How far the takes of an effect differ by chance.</summary>
internal sealed record Variation(double Pitch = 0.4, double Gain = 1, double Time = 0.004);
