namespace Fennow.Game.Match.Spells.Abilities;

/// <summary>Whether the player uses an ability, or it works by itself.</summary>
public enum ESpellActivationType
{
    Active = 0,
    Passive = 1,
}
