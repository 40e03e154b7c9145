namespace Fennow.Protocol.Match;

/// <summary>What a player or an entity may still do.</summary>
[Flags]
public enum EPlayerActionType
{
    None = 1,
    EndTurn = 2,
    Move = 4,
    Combat = 8,
    Spell = 16,
    Forfeit = 32,
    MoveAndCombat = Move | Combat,
    All = EndTurn | Move | Combat | Spell,
}
