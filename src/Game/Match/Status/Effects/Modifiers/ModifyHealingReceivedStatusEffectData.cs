using Fennow.Game.Match.Spells.Info;

namespace Fennow.Game.Match.Status.Effects.Modifiers;

/// <summary>Changes the healing that the owner gets.</summary>
public sealed class ModifyHealingReceivedStatusEffectData : BaseStatusEffectData
{
    public int Percentage { get; init; }

    public override IEnumerable<SpellEffectInfo> GetSpellEffectInfo(ISpellInfoSystem infos) =>
        [new(ESpellInfoType.HealingReceivedModified, Percentage, IsPercentage: true) { IsChange = true }];

    internal override BaseStatusEffect CreateEffect(CompositeStatus status) => new ModifyHealingReceivedStatusEffect(this, status);
}
