namespace Fennow.ContentBuilder.Sounds.Recipes;

/// <summary>A voice: its body is played like an instrument, its calls are short phrases of syllables.</summary>
internal sealed record Creature(string Feel, double Pitch, List<Layer> Body, Dictionary<string, string> Calls, Dictionary<string, List<Layer>>? With = null);
