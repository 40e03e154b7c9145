/*
 * Heals a unit and can say beforehand that the healing would be of no use. The data answers that
 * question and supplies the amount, while the effect checks its target again when it runs and then
 * heals.
 */
using Fennow.Game.Match.Spells.Info;
using Fennow.Game.Match.Spells.Targeting;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Spells.Effects.Damage;

/// <summary>Heals a unit.</summary>
public sealed class ApplyHealingEffectData : SpellEffectData<ApplyHealingEffect>, IFallibleEffect
{
    public int HealAmount { get; init; }

    public EEffectNumberType HealType { get; init; }

    public EEffectTarget EffectTarget { get; init; }

    /// <summary>
    /// Checked when the effect runs; the shortfall below does not consult it.
    /// </summary>
    public TargetValidationBlock TargetValidation { get; init; } = new();

    /// <summary>The spell is also cast for the rest that it does, where nobody is hurt.</summary>
    public bool IsExtra { get; init; }

    public override IEnumerable<SpellEffectInfo> GetSpellEffectInfo(ISpellInfoSystem infos) =>
        [new(ESpellInfoType.Healing, HealAmount, HealType == EEffectNumberType.Percentage)];

    /// <summary>
    /// An extra heal never falls short, so whether the target is hurt is not even looked up.
    /// Otherwise an unhurt target gives NotHurt.
    /// </summary>
    public EShortfall FindShortfall(EntityId casterId, SpellTarget target, IReadOnlyList<SpellTarget> allTargets) =>
        IsExtra || SpellDamage.IsHurt(target.EntityId) ? EShortfall.None : EShortfall.NotHurt;
}

public sealed class ApplyHealingEffect : InstantSpellEffect<ApplyHealingEffectData>
{
    protected override void Apply(ApplyHealingEffectData data, SpellEffectArgs args)
    {
        var target = args.EntityOf(data.EffectTarget);
        if (data.TargetValidation.IsValid(args.Caster, target))
        {
            SpellDamage.Heal(args, target, data.HealAmount, data.HealType);
        }
    }
}
