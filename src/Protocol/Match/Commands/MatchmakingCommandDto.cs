using Fennow.Protocol.Identifiers;
using MessagePack;

namespace Fennow.Protocol.Match.Commands;

/// <summary>A step of bringing the players together.</summary>
[MessagePackObject]
public sealed class MatchmakingCommandDto : BaseCommandDto
{
    [Key(1)] public EMatchmakingStep status;
    [Key(2)] public PlayerId[]? playerIds;
}
