namespace Fennow.Game.Match.Spells.Effects.Damage;

/// <summary>The caster's owner gains its mana also when the other had none to lose.</summary>
public sealed class ApplyManaDrainEffect : ManaEffect<ApplyManaDrainEffectData>
{
    protected override void Apply(ApplyManaDrainEffectData data, SpellEffectArgs args)
    {
        ChangeMana(args.Target.EntityId, -data.RemoveMana);
        ChangeMana(args.Caster, data.AddMana);
    }
}
