namespace Fennow.Game.Match.Spells.Effects.Damage;

/// <inheritdoc cref="AddManaEffectData"/>
public sealed class AddManaEffect : ManaEffect<AddManaEffectData>
{
    protected override void Apply(AddManaEffectData data, SpellEffectArgs args) => ChangeMana(args.Target.EntityId, data.Mana);
}
