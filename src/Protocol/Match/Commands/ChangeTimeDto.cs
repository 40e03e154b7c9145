using MessagePack;

namespace Fennow.Protocol.Match.Commands;

/// <summary>Moves the clock of day and night by some steps.</summary>
[MessagePackObject]
public sealed class ChangeTimeDto : BaseCommandDto
{
    [Key(1)] public int clockStep;
}
