/*
 * Turns the state that a running game holds in its modules into named strings, and lists where two
 * such snapshots differ. Of builds one inside game.Read, because the constructor asks the static
 * GameEngine for its modules. Simple values are formatted in place, while whole records go through
 * Add, which writes them as JSON without their moments. Nothing is changed after construction, so
 * a snapshot taken before a restart can be held against one taken after it.
 */
using System.Text.RegularExpressions;
using Fennow.Game.Backend.Account;
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Collection;
using Fennow.Game.Meta.Progression.Chests;
using Fennow.Game.Meta.Progression.DailyRewards;
using Fennow.Game.Meta.Progression.Quests;
using Fennow.Game.Meta.Shop;
using Fennow.Game.Meta.Social.Clans;
using Fennow.Game.Meta.Social.Friends;
using Fennow.Game.Services.Settings;
using Fennow.Game.Tutorial;
using Fennow.Protocol.Json;

namespace Fennow.Game.Tests.Monkeys;

/// <summary>All that a game holds of its player. A game that has just started holds what the services have.</summary>
internal sealed partial class Holdings
{
    private readonly OrderedDictionary<string, string> facts = [];

    public static Holdings Of(RunningGame game) => game.Read(static () => new Holdings());

    private Holdings()
    {
        var account = GameEngine.Module<IAccountModule>();
        facts["account"] = $"{account.UserId} {account.UserName}, tier {account.CurrentTier}, {account.UserTrophies} trophies";
        Add("inventory", ((InventoryModule)GameEngine.Module<IInventoryModule>()).Inventory);
        facts["tutorial"] = $"{GameEngine.Module<ITutorialModule>().CurrentMainStep}";

        var chests = GameEngine.Module<IChestModule>();
        Add("chests", chests.GetAllNormalChest);
        Add("gem chest", chests.GemChest);
        // Only the sign of each value counts, so two snapshots agree while both are negative or
        // both are not.
        facts["free chests"] = $"{chests.GetFirstDaily < 0} {chests.GetSecondDaily < 0}";
        Add("quests", GameEngine.Module<IQuestModule>().ActiveQuests);

        var rewards = GameEngine.Module<IDailyRewardModule>();
        // One pair for each day from 1 to 7, such as True/False for a day collected without its
        // VIP part.
        facts["daily rewards"] = $"day {rewards.Today}: {string.Join(' ', Enumerable.Range(1, 7).Select(day => $"{rewards.IsCollected(day)}/{rewards.IsVipCollected(day)}"))}";

        var shop = GameEngine.Module<IShopModule>();
        Add("deals", shop.DailyDeals);
        // The filter also drops offers that are null, which is why the next step may read the
        // bundle. The order of the offers counts.
        facts["offers"] = string.Join(", ", shop.Offers.Append(shop.WeekLongOffer).Where(static offer => offer?.IsRunning == true).Select(static offer => $"{offer!.Bundle.id} {offer.IsViewed}"));

        // Without the names of others, and what they win: nobody is told when those change.
        var (clans, friends) = (GameEngine.Module<IGuildModule>(), GameEngine.Module<IFriendModule>());
        facts["clan status"] = $"{clans.GuildStatus}";
        // Without a clan these three facts are missing, not empty. Lists are sorted by user id, so
        // that their order makes no difference.
        if (clans.CurrentGuild?.Dto is { } clan)
        {
            facts["clan"] = $"{clan.name} {clan.description} {clan.icon} {clan.type} {clan.minimumRankingPoint} {clan.location}, {clan.avgRankingPoints} on average, {clan.trophies} won";
            facts["clan members"] = string.Join(", ", clan.members.OrderBy(static member => member.userId).Select(static member => $"{member.userId} {member.rank} {member.guildChest}"));
            facts["clan applicants"] = string.Join(", ", clan.users.Select(static user => user.userId).Order());
        }

        facts["friends"] = string.Join(", ", friends.FriendList.Select(static friend => friend.UserID).Order());
        facts["friend requests"] = string.Join(", ", friends.PendingFriendRequests.Select(static request => request.UserID).Order());

        var settings = GameEngine.Module<ISettingModule>();
        // Volumes are rounded to two decimals: 0.501 and 0.5 both give 0.50.
        facts["settings"] = $"{settings.Language} {settings.MusicVolume:0.00} {settings.SfxVolume:0.00} {settings.TileConfirmationSetting}";
    }

    /// <summary>
    /// The union of both sets of names catches a fact that only one side has; the other side then
    /// shows an empty value.
    /// </summary>
    public List<string> Differences(Holdings other) =>
    [
        .. from name in facts.Keys.Union(other.facts.Keys)
           let values = (Here: facts.GetValueOrDefault(name), There: other.facts.GetValueOrDefault(name))
           where values.Here != values.There
           select $"{name}:\n  {values.Here}\n  against\n  {values.There}",
    ];

    /// <summary>Times that each answer of the services counts anew.</summary>
    [GeneratedRegex("\"(now|nowTimestamp|currentServerTimestamp|remainingTime|newQuest)\":[^,}]*,?")]
    private static partial Regex Moments();

    /// <summary>
    /// The value is cut up to the next comma or brace: {"now":12,"gold":5} becomes {"gold":5}. A
    /// moment at the end leaves a comma behind, which does no harm as the text is only compared.
    /// </summary>
    private void Add(string name, object? record) => facts[name] = record is null ? "none" : Moments().Replace(JSonConverter.ToJSon(record), "");
}
