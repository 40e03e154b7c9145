using Fennow.Protocol.Identifiers;
using MessagePack;

namespace Fennow.Protocol.Match.Commands;

/// <summary>An emote for the opponent.</summary>
[MessagePackObject]
public sealed class EmoteDto : BaseCommandDto
{
    [Key(1)] public EmoteId id;
}
