using System.Text.Json.Serialization;
using Fennow.Game.Content;
using Fennow.Game.Core.Vocabulary;
using Fennow.Game.Match.Entities.Collectibles;
using Fennow.Game.Match.Entities.Traps;
using Fennow.Game.Match.Flow.Clock;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Entities;

/// <summary>What a piece of the board is: its kind, the tiles that it takes and its looks.</summary>
[JsonDerivedType(typeof(EntityDefinition), nameof(EntityDefinition))]
[JsonDerivedType(typeof(CharacterDefinition), nameof(CharacterDefinition))]
[JsonDerivedType(typeof(CollectibleDefinition), nameof(CollectibleDefinition))]
[JsonDerivedType(typeof(TrapDefinition), nameof(TrapDefinition))]
public class EntityDefinition
{
    public EEntityType Type { get; init; }

    /// <summary>What it puts on its tiles; the board turns this into the flag of the owner's team.</summary>
    public EGridFlag BaseGridFlags { get; init; }

    /// <summary>Whether it looks different by day and by night.</summary>
    public bool DayNightVisualChange { get; init; }

    /// <summary>The template of its <see cref="Presentation.Pieces.EntityVisual"/>, for a piece that has a class of its own.</summary>
    public AssetPath? VisualPrefab { get; init; }

    public AssetPath? ObjectPrefab { get; init; }

    public GridPatternId TileUsePattern { get; init; } = GridPatternId.Invalid;

    public IReadOnlyList<PrefabVariant> Variants { get; init; } = [];

    /// <param name="level">Counted from 1.</param>
    public virtual StatsPackId GetStatsPackId(EClockCycle clockCycle, int level) => StatsPackId.Invalid;

    public StatsPackId GetStatsPackId(IClockState clock, int level) => GetStatsPackId(clock.IsDay ? EClockCycle.Day : EClockCycle.Night, level);
}
