namespace Fennow.Game.Match.Entities.Stats;

/// <summary>How a modifier changes a number.</summary>
public enum EModifierType
{
    RawValue = 0,
    Multiplier = 1,
}
