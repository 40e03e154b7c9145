using Fennow.Protocol.Identifiers;
using MessagePack;

namespace Fennow.Protocol.Match.Commands;

/// <summary>A player gains or loses mana.</summary>
[MessagePackObject]
public sealed class UpdateManaDto : BaseCommandDto
{
    [Key(1)] public PlayerId playerId;
    [Key(2)] public sbyte delta;
}
