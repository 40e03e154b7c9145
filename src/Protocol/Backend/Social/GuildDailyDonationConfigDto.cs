/*
 * One row of GetGuildConfigResponse.dailyDonationConfig: the daily limit that goes with a tier.
 */
namespace Fennow.Protocol.Backend.Social;

public sealed class GuildDailyDonationConfigDto
{
    public int tier;
    public int maxDailyDonation;
}
