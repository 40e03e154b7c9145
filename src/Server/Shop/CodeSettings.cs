using Fennow.Protocol.Backend.Shop;

namespace Fennow.Server.Shop;

/// <summary>A code that players can redeem once each.</summary>
public sealed class CodeSettings
{
    public string code = "";

    /// <summary>In milliseconds since 1970; without one the code does not end.</summary>
    public long? end;

    /// <summary>Whether the game's news tell it to everybody.</summary>
    public bool isInNews;
    public ShopBundleItemDto[] items = [];

    internal bool IsInNews(ServerClock clock) => isInNews && !(end < clock.Milliseconds);
}
