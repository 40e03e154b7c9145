using Fennow.Protocol.Identifiers;
using MessagePack;

namespace Fennow.Protocol.Match.Commands;

/// <summary>A player's side has finished its set-up.</summary>
[MessagePackObject]
public sealed class PlayerReadyCommandDto : BaseCommandDto
{
    [Key(1)] public PlayerId playerId;
}
