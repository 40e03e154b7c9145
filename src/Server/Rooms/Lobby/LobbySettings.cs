namespace Fennow.Server.Rooms.Lobby;

/// <summary>Who meets whom.</summary>
public sealed class LobbySettings
{
    /// <summary>While no more search or play, everybody meets. Among more, tiers and trophies count.</summary>
    /// <remarks>How long a search takes goes by another limit, <c>onlinePlayers</c> in <c>matchmaking</c>, and by all who have the game open.</remarks>
    public int fewPlayers;
}
