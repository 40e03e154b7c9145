using Fennow.Server.Players;

namespace Fennow.Server.Rooms.Lobby;

/// <summary>A player as he was when he asked for a match.</summary>
internal sealed record Contestant(Player Player, string? ClanName, bool HasPlayed, IReadOnlySet<int> Friends);
