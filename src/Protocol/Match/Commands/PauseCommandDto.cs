using MessagePack;

namespace Fennow.Protocol.Match.Commands;

/// <summary>The turn timer is paused or runs on.</summary>
[MessagePackObject]
public sealed class PauseCommandDto : BaseCommandDto
{
    [Key(1)] public bool isPause;
    [Key(2)] public int turnNumber;
}
