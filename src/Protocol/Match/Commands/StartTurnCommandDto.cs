using MessagePack;

namespace Fennow.Protocol.Match.Commands;

/// <summary>The turn of this number begins.</summary>
[MessagePackObject]
public sealed class StartTurnCommandDto : BaseCommandDto
{
    [Key(1)] public int turnNumber;
}
