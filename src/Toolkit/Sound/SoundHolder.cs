namespace Fennow.Toolkit.Sound;

/// <summary>A sound's name together with its settings, for effects that carry their own.</summary>
public sealed record SoundHolder
{
    public string SoundId { get; set; } = "";

    public SoundData Data { get; set; }

    public override string ToString() => SoundId;
}
