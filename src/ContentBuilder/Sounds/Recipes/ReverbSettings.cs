namespace Fennow.ContentBuilder.Sounds.Recipes;

/// <summary>The reverberation around a sound.</summary>
internal sealed record ReverbSettings(double Time = 0.6, double Mix = 0.12, double Bright = 0.5);
