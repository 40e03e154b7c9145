namespace Fennow.Engine.Sound;

/// <summary>The sources that have been started and are not over: what a sound device has to play.</summary>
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
