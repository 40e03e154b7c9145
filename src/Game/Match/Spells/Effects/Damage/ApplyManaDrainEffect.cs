namespace Fennow.Game.Match.Spells.Effects.Damage;

/// <summary>The caster's owner gains its mana also when the other had none to lose.</summary>
public sealed class ApplyManaDrainEffect : InstantSpellEffect<ApplyManaDrainEffectData>
{
    protected override void Apply(ApplyManaDrainEffectData data, SpellEffectArgs args)
    {
        SpellDamage.ChangeMana(args.Target.EntityId, -data.RemoveMana);
        SpellDamage.ChangeMana(args.Caster, data.AddMana);
    }
}
