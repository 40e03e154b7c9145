namespace Fennow.Server.Clans;

/// <summary>What limits a player's asking for cards and giving them. It goes with him from clan to clan.</summary>
public sealed class TradeState
{
    /// <summary>In milliseconds since 1970.</summary>
    public long NextRequestAt { get; set; }

    /// <summary>The day of his last gift, in days since 1970.</summary>
    public long GiftDay { get; set; }

    /// <summary>On that day.</summary>
    public int Gifts { get; set; }
}
