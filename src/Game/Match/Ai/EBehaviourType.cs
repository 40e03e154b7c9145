namespace Fennow.Game.Match.Ai;

/// <summary>The kinds of action that the bot chooses among.</summary>
public enum EBehaviourType
{
    None = 0,
    EndTurn = 1,
    Move = 2,
    BasicAttack = 3,
    CastSpell = 4,
    Summon = 5,
    Ability = 6,
}
