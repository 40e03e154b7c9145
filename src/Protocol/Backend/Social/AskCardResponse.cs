namespace Fennow.Protocol.Backend.Social;

public sealed class AskCardResponse
{
    /// <summary>When the player may ask again, in milliseconds since 1970.</summary>
    public long tradeTimeout;
    public long now;
}
