using Fennow.Game.Match.Protocol.Properties;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Status;

/// <summary>The request to put a status on an entity.</summary>
/// <param name="Source">Who applies it; invalid for a passive ability.</param>
public readonly record struct StatusInfoToAdd(EntityId Source, EntityId Target, StatusDataId StatusId)
{
    public override string ToString() => $"{StatusId} source: {Source.Def()} target: {Target.Def()}";
}
