using Fennow.Game.Core.Vocabulary;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Entities.Traps;

/// <summary>A trap: it casts its spell on the enemy that steps on it.</summary>
public sealed class TrapDefinition : EntityDefinition
{
    /// <summary>By ascending level.</summary>
    public IReadOnlyList<TrapEffectEntry> SpellToCast { get; init; } = [];

    /// <summary>Shown on the tile while the trap lies there.</summary>
    public VfxId TrapVfx { get; init; } = VfxId.Invalid;

    public SoundId SfxIn { get; init; } = SoundId.Invalid;

    public SoundId SfxOut { get; init; } = SoundId.Invalid;

    public bool DefaultVisibleToOpponent { get; init; }

    public StatsPackId StatsPackId { get; init; } = StatsPackId.Invalid;

    /// <summary>In turns; without meaning when <see cref="RemoveOnClockCycle"/> says when the trap goes.</summary>
    public byte Duration { get; init; }

    /// <summary>The half of the day with which the trap goes. Until then it is not used up.</summary>
    public EClockCycle RemoveOnClockCycle { get; init; }

    public string OnTriggerAnimTrigger { get; init; } = "Hit";

    public override StatsPackId GetStatsPackId(EClockCycle clockCycle, int level) => StatsPackId;

    /// <summary>A level below the first entry's gets that entry's spell too.</summary>
    public SpellId GetSpellToCast(sbyte level) =>
        (SpellToCast.LastOrDefault(entry => entry.TrapLevel <= level) ?? SpellToCast.FirstOrDefault())?.SpellToCast ?? SpellId.Invalid;
}

/// <summary>The spell of a trap from a level on.</summary>
public sealed class TrapEffectEntry
{
    public int TrapLevel { get; init; }

    public SpellId SpellToCast { get; init; } = SpellId.Invalid;
}
