/*
 * Pairs an amount of mana with the effect that applies it.
 */
namespace Fennow.Game.Match.Spells.Effects.Damage;

/// <summary>Gives mana to the target's owner.</summary>
public sealed class AddManaEffectData : SpellEffectData<AddManaEffect>
{
    /// <summary>
    /// Added as it stands: 2 gives two mana, and no stat or multiplier changes it here.
    /// </summary>
    public int Mana { get; init; }
}

public sealed class AddManaEffect : InstantSpellEffect<AddManaEffectData>
{
    protected override void Apply(AddManaEffectData data, SpellEffectArgs args) => SpellDamage.ChangeMana(args.Target.EntityId, data.Mana);
}
