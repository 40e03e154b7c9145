using Fennow.Game.Match.Entities.Stats;

namespace Fennow.Game.Match.Spells.Effects;

/// <summary>Damages the units of an area, those near the aimed tile by another amount.</summary>
public sealed class ApplyDamageAoeEffectData : BaseSpellEffectData
{
    public int DamageAtCenter { get; init; }

    /// <summary>How many tiles in each direction count as the centre.</summary>
    public int CenterDistance { get; init; }

    public int Damage { get; init; }

    public EEffectTarget EffectTarget { get; init; }

    public bool UseStatBonusDamage { get; init; }

    public EStat BonusDmgStat { get; init; }
}
