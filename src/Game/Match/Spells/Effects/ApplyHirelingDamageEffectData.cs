namespace Fennow.Game.Match.Spells.Effects;

/// <summary>Damages the target as one of the caster's hirelings would.</summary>
public sealed class ApplyHirelingDamageEffectData : BaseSpellEffectData
{
    public int HirelingIndex { get; init; }
}
