using Fennow.Protocol.Match.State;
using MessagePack;

namespace Fennow.Protocol.Match.Commands;

/// <summary>Entities come onto the board.</summary>
[MessagePackObject]
public sealed class CreateEntityCommandDto : BaseCommandDto
{
    [Key(1)] public EntityInfo[]? entities;
}
