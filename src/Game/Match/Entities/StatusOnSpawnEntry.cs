using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Entities;

/// <summary>The statuses that a unit brings along from a level on.</summary>
public sealed class StatusOnSpawnEntry
{
    public int EntityLevel { get; init; }

    public IReadOnlyList<StatusDataId> StatusToApplyOnSpawn { get; init; } = [];
}
