namespace Fennow.Game.Match.Spells;

/// <summary>Whether an amount is points, or percent of the receiver's health.</summary>
public enum EEffectNumberType
{
    FixedValue = 0,
    Percentage = 1,
}
