using MessagePack;

namespace Fennow.Protocol.Match.Commands;

/// <summary>The owner ends the turn of this number.</summary>
[MessagePackObject]
public sealed class EndTurnCommandDto : BaseCommandDto
{
    [Key(1)] public int turnNumber;
}
