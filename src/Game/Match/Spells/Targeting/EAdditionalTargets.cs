namespace Fennow.Game.Match.Spells.Targeting;

/// <summary>How a spell goes on to further targets.</summary>
public enum EAdditionalTargets
{
    None = 0,
    Chain = 1,
    Ricochet_1 = 2,
}
