using Fennow.Game.Match.Entities.Stats;

namespace Fennow.Game.Match.Spells.Effects;

/// <summary>Damages a unit and heals another by a share of it.</summary>
public sealed class ApplyLifeDrainEffectData : BaseSpellEffectData
{
    public int Damage { get; init; }

    public int HealPercentage { get; init; }

    public EEffectTarget DamageEffectTarget { get; init; }

    public EEffectTarget HealEffectTarget { get; init; }

    public bool UseStatBonusDamage { get; init; }

    public EStat BonusDmgStat { get; init; }
}
