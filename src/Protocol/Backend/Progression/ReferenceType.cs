namespace Fennow.Protocol.Backend.Progression;

/// <summary>What the number in a quest means.</summary>
public enum ReferenceType
{
    HERO = 0,
    SPELL_TYPE = 1,
    NONE = 2,
}
