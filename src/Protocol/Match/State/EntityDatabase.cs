using Fennow.Protocol.Identifiers;
using MessagePack;

namespace Fennow.Protocol.Match.State;

/// <summary>Every entity alive in the match, and the number that the next one takes.</summary>
[MessagePackObject]
public sealed class EntityDatabase(List<EntityId>? ids, int nextId)
{
    [Key(0)] public List<EntityId>? ids = ids;
    [Key(1)] public int nextId = nextId;

    public EntityDatabase() : this([], 1) { }
}
