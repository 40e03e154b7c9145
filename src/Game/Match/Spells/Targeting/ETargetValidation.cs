namespace Fennow.Game.Match.Spells.Targeting;

/// <summary>What a single test looks at.</summary>
public enum ETargetValidation
{
    Type = 0,
    Alignement = 1,
    Family = 2,
}
