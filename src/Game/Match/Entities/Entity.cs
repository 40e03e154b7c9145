using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Entities;

/// <summary>What the rules know of one piece. It is handed out as a copy.</summary>
/// <param name="Definition">Missing only in <see cref="None"/>.</param>
/// <param name="BaseGridFlags">What it puts on its tiles, already in its owner's team.</param>
public readonly record struct Entity(EntityId Id, EntityDefinitionId DefinitionId, EntityDefinition? Definition, PlayerId OwnerId, EGridFlag BaseGridFlags)
{
    /// <summary>The answer for an unknown identifier.</summary>
    public static Entity None => new() { Id = EntityId.Invalid };
}
