namespace Fennow.Game.Match.Spells.Targeting;

/// <summary>What a tile must be like to be aimed at.</summary>
public enum ETileValidation
{
    WithoutEnvironment = 0,
    Empty = 1,
    DirectEmptyLine = 2,
    CanSummonMinion = 3,
}
