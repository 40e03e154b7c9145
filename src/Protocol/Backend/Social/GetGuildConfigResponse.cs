namespace Fennow.Protocol.Backend.Social;

/// <summary>The rules of clans. Times are milliseconds since 1970.</summary>
public sealed class GetGuildConfigResponse
{
    public int createCost;
    public int createMinLevel;
    public int maxHistoryEvents;
    public int maxChatMessage;
    public int maxMembers;
    public long now;
    public long epicDayStart;
    public long epicDayEnd;
    public List<GuildDonationRewardsDto> donationRewards = [];
    public List<GuildDailyDonationConfigDto> dailyDonationConfig = [];
    public int socialUnlockTier;

    /// <summary>When the objective begins anew.</summary>
    public long guildObjectiveDate;
    public int guildObjective;
    public int guildObjectiveDuration;
    public int maxOfficer;
}
