namespace Fennow.Game.Match.Entities.Players;

/// <summary>Who decides for a side.</summary>
public enum EPlayerControllerType
{
    None = 0,
    Human = 1,
    Remote = 2,
    Ai = 3,

    /// <summary>The neutral side, which owns what the map puts on the board.</summary>
    Gaia = 4,
    AiTutorial = 5,
    HumanTutorial = 6,
}
