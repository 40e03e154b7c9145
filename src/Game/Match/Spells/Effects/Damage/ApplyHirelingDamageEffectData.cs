namespace Fennow.Game.Match.Spells.Effects.Damage;

/// <summary>Damages the target as one of the caster's hirelings would.</summary>
public sealed class ApplyHirelingDamageEffectData : SpellEffectData<ApplyHirelingDamageEffect>
{
    public int HirelingIndex { get; init; }
}
