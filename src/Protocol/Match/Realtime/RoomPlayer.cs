using MessagePack;

namespace Fennow.Protocol.Match.Realtime;

/// <summary>A person in a room. The bot is none.</summary>
/// <param name="ActorNumber">Counts from 1 in each room, and is the player's id in the match.</param>
/// <param name="UserId">The player's account.</param>
[MessagePackObject]
public readonly record struct RoomPlayer([property: Key(0)] int ActorNumber, [property: Key(1)] int UserId);
