using Fennow.Engine.Sound;

namespace Fennow.ContentBuilder.Sounds;

/// <summary>A finished sound: its takes, of which one is picked at random, and how loud it came out.</summary>
internal sealed record Clip(string Id, string Bank, SoundClip[] Takes, bool Loop, int MaxInstances, double Loudness, double Peak, string Feel);
