/*
 * While the ability is on, the owner's hero has its basic attack override set to the two spells of
 * the data, and removal sets both back to the invalid id. Each GetHandler call makes a new
 * handler, which reads the ids from the data object that made it.
 */
using System.Collections;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Spells.Abilities;

/// <summary>Gives the hero other basic attacks.</summary>
public sealed class ReplaceBaseAttackAbilityEffectData : BaseAbilityEffectData
{
    public SpellId MeleeAttack { get; init; } = SpellId.Invalid;

    public SpellId RangedAttack { get; init; } = SpellId.Invalid;

    public override BaseAbilityEffect GetHandler() => new ReplaceBaseAttackAbilityEffect(this);
}

internal sealed class ReplaceBaseAttackAbilityEffect(ReplaceBaseAttackAbilityEffectData data) : BaseAbilityEffect
{
    protected override IEnumerator ApplyEffect_internal(AbilityEffectArgs args)
    {
        // An attack that something else has given first stays.
        if (Entities.GetPlayerHero(args.Owner) is { MeleeBasicAttackOverride.IsValid: false } hero)
        {
            // Reached only when there is a hero, since the pattern also fails on null.
            Entities.SetBasicAttackOverride(hero.Id, data.MeleeAttack, data.RangedAttack);
        }

        yield break;
    }

    protected override IEnumerator RemoveEffect_internal(AbilityEffectArgs args)
    {
        Entities.SetBasicAttackOverride(Entities.GetPlayerHero(args.Owner).Id, SpellId.Invalid, SpellId.Invalid);
        yield break;
    }
}
