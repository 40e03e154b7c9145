using MessagePack;

namespace Fennow.Protocol.Match.Commands;

/// <summary>The owner gives up the match.</summary>
[MessagePackObject]
public sealed class ForfeitGameDto : BaseCommandDto;
