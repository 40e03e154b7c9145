namespace Fennow.ContentBuilder.Sounds.Recipes;

internal sealed record Repeat(int Count, double Every, double Gain = 0, double Pitch = 0, double Loose = 0);
