using Fennow.Game.Match.Entities.Stats;

namespace Fennow.Game.Match.Status.Effects;

/// <summary>Changes a stat of the owner.</summary>
public sealed class StatsModifierStatusEffectData : BaseStatusEffectData
{
    public EStat Stat { get; init; }

    public StatModifier StatModifier { get; init; } = new();
}
