namespace Fennow.Game.Presentation.Music;

/// <summary>The music that belongs to no map.</summary>
public sealed class MusicModuleConfig
{
    public required MusicData MenuMusicData { get; init; }

    public MusicData MenuMusic => MenuMusicData;
}
