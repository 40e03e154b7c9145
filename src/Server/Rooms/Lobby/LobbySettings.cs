namespace Fennow.Server.Rooms.Lobby;

/// <summary>Who meets whom.</summary>
public sealed class LobbySettings
{
    /// <summary>While no more search or play, everybody meets. Among more, tiers and trophies count.</summary>
    public int fewPlayers;
}
