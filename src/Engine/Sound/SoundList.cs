namespace Fennow.Engine.Sound;

/// <summary>What a sound device has to play: the sources that were not over when the frame began, and those started since.</summary>
public sealed class SoundList
{
    private readonly List<SoundSource> sources = [];

    public IReadOnlyList<SoundSource> Sources => sources;

    internal void Add(SoundSource source)
    {
        if (!sources.Contains(source))
        {
            sources.Add(source);
        }
    }

    internal void DropEnded() => sources.RemoveAll(static source => !source.IsSounding);
}
