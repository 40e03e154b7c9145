namespace Fennow.Server.Shop;

/// <summary>The last run of an offer that a player has seen. The next one is news again.</summary>
public sealed class SeenOffer
{
    public long Id { get; set; }

    /// <summary>In milliseconds since 1970.</summary>
    public long Start { get; set; }
}
