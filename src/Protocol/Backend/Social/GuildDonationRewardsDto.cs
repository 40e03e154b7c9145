using Fennow.Protocol.Backend.Inventory;

namespace Fennow.Protocol.Backend.Social;

/// <summary>What giving one card of a rarity earns.</summary>
public sealed class GuildDonationRewardsDto
{
    public CardRarity cardRarity;
    public int xp;
    public int softCurrency;
}
