namespace Fennow.Game.Presentation.Music;

/// <summary>What a track is for within its set.</summary>
public enum EMusicType
{
    Menu = 0,
    Day = 1,
    Night = 2,
}
