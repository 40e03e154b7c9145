namespace Fennow.Game.Match.Spells;

/// <summary>What a spell is paid with.</summary>
public enum ESpellCostType
{
    Mana = 0,
}
