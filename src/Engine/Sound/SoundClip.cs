namespace Fennow.Engine.Sound;

/// <summary>A recording. The game knows only how long it is; whoever makes it heard reads the file.</summary>
/// <param name="File">Its path in the content, with the ending.</param>
public sealed record SoundClip(string File, float Seconds);
