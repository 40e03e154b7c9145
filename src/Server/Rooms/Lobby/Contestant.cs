using Fennow.Server.Players;

namespace Fennow.Server.Rooms.Lobby;

/// <summary>A player as he comes into a match.</summary>
internal sealed record Contestant(Player Player, string? ClanName);
