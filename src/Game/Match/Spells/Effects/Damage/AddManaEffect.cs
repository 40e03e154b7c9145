/*
 * Changes mana by the data's amount, through the target's entity rather than a player id.
 */
namespace Fennow.Game.Match.Spells.Effects.Damage;

/// <inheritdoc cref="AddManaEffectData"/>
public sealed class AddManaEffect : InstantSpellEffect<AddManaEffectData>
{
    protected override void Apply(AddManaEffectData data, SpellEffectArgs args) => SpellDamage.ChangeMana(args.Target.EntityId, data.Mana);
}
