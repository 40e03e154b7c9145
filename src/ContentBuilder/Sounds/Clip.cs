namespace Fennow.ContentBuilder.Sounds;

/// <summary>A finished sound: its files (one is picked at random), its length, and how loud it came out.</summary>
internal sealed record Clip(string Id, string Bank, string[] Files, double Seconds, bool Loop, int MaxInstances, double Loudness, double Peak, string Feel);
