using MessagePack;

namespace Fennow.Protocol.Match.Commands;

/// <summary>A command that says nothing more than who sent it.</summary>
[MessagePackObject]
public sealed class EmptyCommandDto : BaseCommandDto;
