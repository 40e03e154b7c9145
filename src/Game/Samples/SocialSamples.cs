/*
 * Fills chat, friend lists and a profile with invented players and opens the screens that show
 * them. Clan samples first wait for ClanSamples to make the player a member, then change the
 * clan's data directly. Friends and profile go through SampleNetwork instead: the answer is
 * registered first, and the game's own modules fetch it. In each routine the screen comes last,
 * when its data is in place.
 */
using System.Collections;
using Fennow.Engine.Tasks;
using Fennow.Game.Backend.Account;
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Social.Clans;
using Fennow.Game.Meta.Social.Friends;
using Fennow.Game.Meta.Social.Profile;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Protocol.Backend;
using Fennow.Protocol.Backend.Account;
using Fennow.Protocol.Backend.Social;

namespace Fennow.Game.Samples;

/// <summary>Chat, friends and a profile, among players who are made up.</summary>
internal sealed class SocialSamples : ISampleList
{
    public IEnumerable<Sample> Samples =>
    [
        new ManagedSample(EScreen.ClanChatScreen, Chat),
        new ManagedSample(EScreen.ClanChatScreen, Silence, "empty"),
        new ManagedSample(EScreen.ClanFriendsScreen, Friends),
        new ManagedSample(EScreen.ClanFriendsScreen, OnlyRequests, "requests"),
        ManagedSample.With(EScreen.ClanFriendsScreen, static () => null, state: "empty"),
        ManagedSample.With(EScreen.ClanFriendRequestPendingPrompt, Requests),
        new ManagedSample(EScreen.PlayerProfilePrompt, Profile),
    ];

    private static GuildModule Clans => (GuildModule)GameEngine.Module<IGuildModule>();

    private static IEnumerator Chat()
    {
        yield return ClanSamples.AsMember();
        // Both are read only after the wait above, as the clan and the player's membership must
        // exist by then. The lines below use members up to index 4, so the clan needs at least
        // five.
        var (members, player) = (Clans.CurrentGuild!.MemberList, Clans.CurrentMember!);
        members[1].Rank = GuildRank.MASTER;
        (GuildMember Sender, string Text)[] lines =
        [
            (members[1], "Evening, all! Ninety trophies to go for this week's chest."),
            (members[2], "On it 👍🏽"),
            (members[4], "Has anybody beaten the tenth stage? That hero runs through my hirelings as if they were not there."),
            (player, "Keep him off the middle until night falls, then push him back to his own portal."),
            (members[4], "It worked! Thank you! 🎉\u2764\uFE0F"),
            (player, "Any time :)"),
        ];
        // Delivered one by one in the order of the array, as if each had just come in from its
        // sender.
        Array.ForEach(lines, static line => Clans.ReceiveLine(line.Sender.UserID, line.Text));
        ManagedScreenSamples.Show(EScreen.ClanChatScreen);
    }

    /// <summary>
    /// Membership without any lines is what leaves the chat empty.
    /// </summary>
    private static IEnumerator Silence()
    {
        yield return ClanSamples.AsMember();
        ManagedScreenSamples.Show(EScreen.ClanChatScreen);
    }

    private static IEnumerator OnlyRequests()
    {
        // Answers the route for requests only, and leaves the one for accepted friends as it is.
        SampleNetwork.Answer(WebServiceURL.FriendRequest, List(FriendStatus.PENDING, firstId: 4001, "Hazel", "Corvin"));
        yield return GameEngine.Module<IFriendModule>().RefreshFriend();
        ManagedScreenSamples.Show(EScreen.ClanFriendsScreen);
    }

    private static IEnumerator Friends()
    {
        var friends = GameEngine.Module<IFriendModule>();
        SampleNetwork.Answer(WebServiceURL.FriendsFull, List(FriendStatus.ACCEPTED, firstId: 3001, "Wren", "Juniper", "Old Thornwick", "Pip", "Tansy"));
        SampleNetwork.Answer(WebServiceURL.FriendRequest, List(FriendStatus.PENDING, firstId: 4001, "Hazel", "Corvin"));
        // Fetches both lists, so the answers have to be registered before it.
        yield return friends.RefreshFriend();

        // The chat, which knows none of them, has its say first.
        yield return new WaitForSeconds(0.5f, IsRealTime: true);
        // Needs at least four friends in the list. Two are set online so that the screen shows
        // both kinds.
        friends.FriendList[1].UpdateOnlineStatus(EUserOnlineStatus.Online, "");
        friends.FriendList[3].UpdateOnlineStatus(EUserOnlineStatus.Online, "");
        ManagedScreenSamples.Show(EScreen.ClanFriendsScreen);
    }

    /// <summary>
    /// Ids count up from the first in the order of the names: with 3001, Wren is 3001, Juniper 3002
    /// and Tansy 3005.
    /// </summary>
    private static GetFriendListResponse List(FriendStatus status, int firstId, params string[] names) =>
        new() { friends = [.. names.Select((name, index) => new FriendDto { userId = firstId + index, targetName = name, status = status })] };

    /// <summary>
    /// Hazel and Corvin carry the ids that List gives them elsewhere. Only Hazel has a clan and a
    /// banner, so the prompt shows requests with and without one.
    /// </summary>
    private static ClanFriendRequestPendingPromptControllerInfo Requests() => new(
        [new(4001, "Hazel") { ClanName = "Lantern Keepers", ClanBanner = Clans.Config.BannerSprite(22) }, new(4002, "Corvin"), new(4003, "Sir Reginald")],
        IsGuildModule: false);

    /// <summary>Of a member of the clan that the player leads, who plays the player's own deck.</summary>
    private static IEnumerator Profile()
    {
        var (account, stat) = (GameEngine.Module<IAccountModule>(), new GetAccountStatResponse());
        // Waited for, so that the callback has copied the deck before the stats are used. If the
        // player's own stats are missing, the deck stays null.
        yield return account.GetUserStats(account.UserId, own => stat.currentPreset = own?.currentPreset);
        yield return ClanSamples.AsMember();
        // The fifth member, read after the wait because the clan is not there before it.
        var (clan, member) = (Clans.CurrentGuild!, Clans.CurrentGuild!.MemberList[4]);
        (stat.trophies, stat.totalWins, stat.totalLosses, stat.guildName, stat.guildIcon) = (1568, 142, 97, clan.GuildName, clan.BannerId);
        stat.userProgression = new() { level = 12, currentXp = 180 };
        // SampleNetwork ignores a route's parameters, so from here on this route gives these stats
        // for whichever player is asked about. The player's own are therefore read further up.
        SampleNetwork.Answer(WebServiceURL.GetAccountStatsFormat, stat);
        ManagedScreenSamples.Show(EScreen.PlayerProfilePrompt, new PlayerProfilePromptControllerInfo(member.UserID, member.Username));
    }
}
