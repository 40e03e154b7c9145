namespace Fennow.Game.Match.Ai;

/// <summary>How well the bot plays.</summary>
public enum Difficulty
{
    EASY = 0,
    NORMAL = 1,
    HARD = 2,
}
