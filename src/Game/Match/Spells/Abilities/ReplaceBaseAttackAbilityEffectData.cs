using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Spells.Abilities;

/// <summary>Gives the hero other basic attacks.</summary>
public sealed class ReplaceBaseAttackAbilityEffectData : BaseAbilityEffectData
{
    public SpellId MeleeAttack { get; init; } = SpellId.Invalid;

    public SpellId RangedAttack { get; init; } = SpellId.Invalid;

    public override BaseAbilityEffect GetHandler() => new ReplaceBaseAttackAbilityEffect(this);
}
