using MessagePack;

namespace Fennow.Protocol.Match.Commands;

/// <summary>Shows that the sender is still there.</summary>
[MessagePackObject]
public sealed class PingCommandDto : BaseCommandDto;
