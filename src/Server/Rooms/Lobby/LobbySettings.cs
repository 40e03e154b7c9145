namespace Fennow.Server.Rooms.Lobby;

/// <summary>Who meets whom.</summary>
public sealed class LobbySettings
{
    /// <summary>Up to so many players online, whoever searches at the same time meets. Among more, tiers and trophies count.</summary>
    public int fewPlayers;
}
