using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Flow.Mana;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Spells.Effects.Damage;

/// <summary>Takes mana from the target's owner and gives some to the caster's.</summary>
public sealed class ApplyManaDrainEffectData : SpellEffectData<ApplyManaDrainEffect>, IFallibleEffect
{
    public int RemoveMana { get; init; }

    public int AddMana { get; init; }

    public EShortfall FindShortfall(EntityId casterId, SpellTarget target, IReadOnlyList<SpellTarget> allTargets) =>
        GamePlayEngine.Module<IManaModule>().ManaOf(GamePlayEngine.Module<IEntityModule>().GetPlayerId(target.EntityId)) < 1
            ? EShortfall.WithoutMana
            : EShortfall.None;
}

/// <summary>The caster's owner gains its mana also when the other had none to lose.</summary>
public sealed class ApplyManaDrainEffect : InstantSpellEffect<ApplyManaDrainEffectData>
{
    protected override void Apply(ApplyManaDrainEffectData data, SpellEffectArgs args)
    {
        SpellDamage.ChangeMana(args.Target.EntityId, -data.RemoveMana);
        SpellDamage.ChangeMana(args.Caster, data.AddMana);
    }
}
