namespace Fennow.Game.Presentation.Sound;

/// <summary>Which of the player's volume settings a sound follows.</summary>
public enum ESoundType
{
    Music = 1,
    Ambiance = 2,
    Sfx = 3,
}
