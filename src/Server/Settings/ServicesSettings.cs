/*
 * Holds the settings that ServicesFile.Read fills from the shipped services.json with the defaults
 * and then the own file laid over it. The member names match the entries in the JSON, such as
 * newUser, so a rename has to be made in both. Every part begins as an object or an empty
 * collection rather than as null. GameRules.Load passes the result to SettingsCheck.Run before it
 * makes the tables.
 */
using Fennow.Protocol.Backend.Balancing;
using Fennow.Server.Accounts;
using Fennow.Server.Ads;
using Fennow.Server.Cards;
using Fennow.Server.Chat;
using Fennow.Server.Chests;
using Fennow.Server.Clans;
using Fennow.Server.ContentFiles;
using Fennow.Server.Hosting;
using Fennow.Server.Matches;
using Fennow.Server.Players;
using Fennow.Server.Progression;
using Fennow.Server.Pushes;
using Fennow.Server.Quests;
using Fennow.Server.Rewards;
using Fennow.Server.Rooms;
using Fennow.Server.Rooms.Lobby;
using Fennow.Server.Rooms.Plugins;
using Fennow.Server.Shop;

namespace Fennow.Server.Settings;

/// <summary>Every number by which the services play, as services.json has them.</summary>
public sealed class ServicesSettings
{
    public HostSettings host = new();
    public ContentSettings content = new();
    public NewPlayerSettings newUser = new();
    public AccountSettings account = new();
    public PushSettings push = new();

    /// <summary>By tier; "-1" for those without their own.</summary>
    public Dictionary<string, PerPlayerConfigurationDto[]> matchmaking = [];
    public MatchTierDto[] tiers = [];
    public LobbySettings lobby = new();
    public RoomSettings room = new();
    public MatchSettings match = new();
    public ResultSettings result = new();
    public ChestSettings chest = new();
    public CardLevelSettings cardLevels = new();
    public UserLevelSettings userLevels = new();

    /// <summary>Orbs for a hero's first ability beyond those he has from the start, for the second ...</summary>
    public int[] abilityPrices = [];
    public RewardSettings rewards = new();
    public QuestSettings quest = new();
    public DailyRewardSettings dailyRewards = new();
    public CampaignSettings campaign = new();
    public DoubleCoinSettings doubleCoins = new();
    public ShopSettings shop = new();
    public AdSettings ads = new();
    public ClanSettings clan = new();
    public ChatSettings chat = new();

    /// <summary>
    /// The upper end of the last tier, where a negative maxTrophy means that there is none: -1
    /// gives int.MaxValue, 4000 gives 4000. It needs at least one tier, and the highest one must
    /// stand last.
    /// </summary>
    internal int MostTrophies => tiers[^1].maxTrophy < 0 ? int.MaxValue : tiers[^1].maxTrophy;
}
