using Fennow.Game.Match.Spells.Info;

namespace Fennow.Game.Match.Status.Effects.Modifiers;

/// <summary>Takes damage off each hit, for a stack.</summary>
public sealed class ShieldStatusEffectData : BaseStatusEffectData
{
    public int DamageReduction { get; init; }

    public override IEnumerable<SpellEffectInfo> GetSpellEffectInfo(ISpellInfoSystem infos) =>
        [new(ESpellInfoType.ShieldPower, DamageReduction)];

    internal override BaseStatusEffect CreateEffect(CompositeStatus status) => new ShieldStatusEffect(this, status);
}
