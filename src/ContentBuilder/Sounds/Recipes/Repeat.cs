namespace Fennow.ContentBuilder.Sounds.Recipes;

/// <summary>Plays a layer several times, with a change from each time to the next.</summary>
internal sealed record Repeat(int Count, double Every, double Gain = 0, double Pitch = 0, double Loose = 0);
