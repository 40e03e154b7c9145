namespace Fennow.Engine.Sound;

/// <summary>What a sound device has to play: the sources that are started. One that has run out stays until the next frame begins.</summary>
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

    internal void Remove(SoundSource source) => sources.Remove(source);

    internal void DropEnded() => sources.RemoveAll(static source => !source.IsSounding);
}
