namespace Fennow.Server.Rooms.Lobby;

/// <summary>Who meets whom, and for how long a search waits for them.</summary>
public sealed class LobbySettings
{
    /// <summary>Up to so many players online, whoever searches at the same time meets. Among more, tiers and trophies count.</summary>
    public int fewPlayers;

    /// <summary>Among few players, the bot keeps away for so long while one of them might still join the search.</summary>
    public int patienceSec;
}
