namespace Fennow.Protocol.Backend.Social;

/// <summary>What the services take from players, and so what the game's inputs let them type. Lengths are UTF-16 units.</summary>
public static class SocialLimits
{
    public const int ShortestName = 3;
    public const int LongestClanName = 20;
    public const int LongestDescription = 200;
    public const int LongestChatLine = 200;

    /// <summary>Banners count from 1.</summary>
    public const int Banners = 32;

    /// <summary>That wait for one player or clan, or for the answers that one player hopes for.</summary>
    public const int MostRequests = 50;

    /// <summary>Of a search, and of a page of a leaderboard.</summary>
    public const int MostResults = 100;
}
