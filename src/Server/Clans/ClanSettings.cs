namespace Fennow.Server.Clans;

public sealed class ClanSettings
{
    /// <summary>In gold.</summary>
    public int createCost;
    public int createMinLevel;
    public int maxMembers;
    public int maxOfficer;
    public int maxHistoryEvents;
    public int maxChatMessage;

    /// <summary>How long a clan stays closed to somebody whom it has refused or kicked.</summary>
    public int refusalMinutes;

    /// <summary>The trophies that win a clan its chests.</summary>
    public int guildObjective;

    /// <summary>In days.</summary>
    public int guildObjectiveDuration;

    /// <summary>So long after joining, a member's trophies begin to count.</summary>
    public int objectiveUnlockHours;

    /// <summary>From one request for cards to the next.</summary>
    public int cardRequestHours;

    /// <summary>The weekday, in UTC, on which epic cards may be asked for.</summary>
    public string epicDay = "";

    /// <summary>By rarity; cards of another cannot be asked for.</summary>
    public Dictionary<string, GiftSettings> gifts = [];

    public int giftsPerDay;

    /// <summary>So many more a day for each tier.</summary>
    public int giftsPerTier;

    internal TimeSpan Refusal => TimeSpan.FromMinutes(refusalMinutes);

    internal TimeSpan ObjectiveUnlock => TimeSpan.FromHours(objectiveUnlockHours);

    public int MostGiftsAt(int tier) => giftsPerDay + (giftsPerTier * tier);
}
