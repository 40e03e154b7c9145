namespace Fennow.Server.Rooms.Lobby;

/// <summary>A player who wants an opponent: by a request to join that has found no room yet, or in a room of his own.</summary>
/// <param name="Filter">Of the request. Who waits in a room has none.</param>
/// <param name="HasJustBegun">This is his game's first request; it asks again every two seconds.</param>
internal sealed record Seeker(Peer Peer, Contestant Contestant, RoomFilter? Filter = null, bool HasJustBegun = false);
