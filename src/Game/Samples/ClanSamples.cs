/*
 * Supplies samples of the clan screens and prompts, filled with invented clans and members. Each
 * sample is a coroutine or factory that first gives SampleNetwork its answers, then opens a screen
 * and, for prompts, puts the prompt on top. AsMember puts the player into a clan by answering the
 * clan requests and then calling RefreshGuild; without it the player counts as having no clan.
 * Changes made directly to the clan or to a view come after that refresh or after the screen has
 * opened, because they build on what was loaded. Over and Open carry this order for most samples.
 */
using System.Collections;
using System.Collections.Immutable;
using Fennow.Game.Backend.Account;
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Collection;
using Fennow.Game.Meta.Social.Clans;
using Fennow.Game.Meta.Social.Clans.Board;
using Fennow.Game.Meta.Social.Clans.Details;
using Fennow.Game.Meta.Social.Clans.Founding;
using Fennow.Game.Meta.Social.Clans.Joining;
using Fennow.Game.Meta.Social.Clans.Requests;
using Fennow.Game.Meta.Social.Notices;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Protocol.Backend;
using Fennow.Protocol.Backend.Push;
using Fennow.Protocol.Backend.Social;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Samples;

/// <summary>The clan's screens, among players who are made up.</summary>
internal sealed class ClanSamples : ISampleList
{
    /// <summary>
    /// Members take their names from here by position, starting over after the twelfth. AsMember
    /// relies on at least five entries, since it addresses members 0, 1, 3 and 4 of a clan that has
    /// one member for each name.
    /// </summary>
    private static readonly ImmutableArray<string> names =
        ["Maribel", "Old Thornwick", "Pip", "Sir Reginald", "Wren 🦉", "Bramblefoot", "Juniper", "Ottokar", "Nightjar", "Tansy", "Moss", "Isolde"];

    /// <summary>
    /// The lambdas here run only when a sample is shown, not when the list is built. That is why
    /// they may read Clans.CurrentGuild, which is filled by the refresh that precedes them.
    /// </summary>
    public IEnumerable<Sample> Samples =>
    [
        ManagedSample.With(EScreen.ClanNotificationPrompt, static () => new ClanNotificationPromptControllerInfo(
            EClanNotificationState.Positive, new TextureId("banners/22"), "", GameEngine.Platform.Texts["Screens/ClanInfoPopup/txtPromotedMessage"])),
        new ManagedSample(EScreen.ClanSuggestionScreen, static () => Open(EScreen.ClanSuggestionScreen, isMember: false)),
        ManagedSample.With(EScreen.ClanSuggestionScreen, static () => null, state: "empty"),
        new ManagedSample(EScreen.ClanSuggestionScreen, WithFilters, "filters"),
        Over(EScreen.ClanCreationPrompt, static () => new ClanCreationPromptControllerInfo(IsCreation: true), isMember: false),
        Over(EScreen.ClanCreationPrompt, static () => new ClanCreationPromptControllerInfo(IsCreation: false), state: "edit"),
        ManagedSample.With(EScreen.ClanBannerPrompt, static () => new ClanBannerPromptControllerInfo(static _ => { })),
        ManagedSample.With(EScreen.ClanLocationPrompt, static () => new ClanLocationPromptControllerInfo(static _ => { }, CurrentLocation: 2, IsSearch: true)),
        Over(EScreen.ClanJoinedPrompt, static () => new ClanJoinedPromptControllerInfo(Clans.CurrentGuild!)),
        new ManagedSample(EScreen.ClanScreen, static () => Open(EScreen.ClanMessageBoardScreen)),
        new ManagedSample(EScreen.ClanNavigationAuxiliary, static () => Open(EScreen.ClanMessageBoardScreen)),
        new ManagedSample(EScreen.ClanMessageBoardScreen, static () => Open(EScreen.ClanMessageBoardScreen)),
        new ManagedSample(EScreen.ClanMessageBoardScreen, WithChest, "chest"),
        new ManagedSample(EScreen.ClanMessageBoardScreen, WithBonus, "bonus"),
        new ManagedSample(EScreen.ClanMessageBoardScreen, Waiting, "waiting"),
        Over(EScreen.ClanSearchPrompt),
        Over(EScreen.ClanLeaderboardScreen),
        Over(EScreen.ClanDetailsPrompt, static () => new ClanDetailsPromptControllerInfo(Clans.CurrentGuild!.Dto)),
        Over(EScreen.ClanDetailsPrompt, static () => new ClanDetailsPromptControllerInfo(OtherClans[0]), isMember: false, state: "foreign"),
        Over(EScreen.ClanDetailsPrompt, AsPlainMember, state: "member"),
        Over(EScreen.ClanCardRequestPrompt),
        Over(EScreen.ClanCardRequestCurrentPrompt, static () => new ClanCardRequestCurrentPromptControllerInfo(
            new CardRequestEvent(CardRequest(Clans.CurrentMember!.Dto, time: 1, card: 1), isCurrentUser: true), static () => { })),
        Over(EScreen.ClanCardRequestReplacePrompt, static () => new ClanCardRequestReplacePromptControllerInfo(static () => { })),
    ];

    private static IAccountModule Account => GameEngine.Module<IAccountModule>();

    private static IGuildModule Clans => GameEngine.Module<IGuildModule>();

    /// <summary>
    /// Built anew at each read, so a change to one clan does not reach the next reader. By the rule
    /// in Clan, numbers 3 and 6 are private and the rest public.
    /// </summary>
    private static List<GuildDto> OtherClans =>
    [
        Clan(1, "Moonlit Owls 🌙", banner: 7, members: 24),
        Clan(2, "Order of the Oak", banner: 17, members: 30),
        Clan(3, "Dawn Riders", banner: 9, members: 17),
        Clan(4, "The Soggy Boots", banner: 30, members: 8),
        Clan(5, "Frostfang Pack", banner: 14, members: 21),
        Clan(6, "Ember and Anvil", banner: 28, members: 5),
        Clan(7, "Mushroom Circle", banner: 20, members: 12),
        Clan(8, "Dragon Sitters", banner: 3, members: 2),
    ];

    /// <summary>Makes the player the leader of a lively clan, whose other members have the ids from 9001 on.</summary>
    public static IEnumerator AsMember()
    {
        // As many members as names, so no name occurs twice. Member 3 then becomes the player and
        // gets the rank of master, while member 0 is made an officer in its place.
        var clan = Clan(1, "Lantern Keepers", banner: 22, members: names.Length);
        (clan.members[3].userId, clan.members[3].name) = (Account.UserId, Account.UserName);
        (clan.members[0].rank, clan.members[3].rank) = (GuildRank.OFFICER, GuildRank.MASTER);
        // These ids lie below 9001, where the ids of generated members begin, so neither user is
        // also a member.
        clan.users = [new() { userId = 8001, name = "Hazel" }, new() { userId = 8002, name = "Corvin" }];
        SampleNetwork.Answer(WebServiceURL.GuildFull, clan);
        // Derived from the same members after the player was put among them, so both answers agree
        // on ids, names and ranks. The remainder only spreads the contributions: 1780 points give
        // 17, 1727 give 5.
        SampleNetwork.Answer(WebServiceURL.GuildMemberLeaderboardFormat, new GetGuildMembersLeaderboardResponse
        {
            data = clan.members.ConvertAll(static member => new GuildMemberLeaderboardDto
            {
                userId = member.userId,
                name = member.name,
                rank = member.rank,
                rankingPoints = member.rankingPoints,
                contribution = member.rankingPoints % 41,
            }),
        });
        // Leaves the timeout at its default. Waiting replaces this answer after calling AsMember.
        SampleNetwork.Answer(WebServiceURL.GuildTradeTimeout, new GetTradeTimeoutResponse());
        // Times 1, 2, 3 and 5 leave room for 4 and 6 in the trade history below. The times also
        // serve as message ids, so they must differ across both histories to stay unique.
        SampleNetwork.Answer(WebServiceURL.GuildHistory, History(
            (1, new GuildCreatedEventDto { userName = Account.UserName }),
            (2, new MemberQuitEventDto { name = "Fenwick" }),
            (3, new MemberRankUpdatedEventDto { name = names[0], rank = GuildRank.OFFICER }),
            (5, new MemberJoinedEventDto { name = names[^1] })));
        // The askers are members 1 and 4, neither of whom is the player at 3. Their requests stand
        // at 4 and 6 cards out of 10.
        SampleNetwork.Answer(WebServiceURL.GuildTradeHistory, History((4, CardRequest(clan.members[1], 4, card: 2)), (6, CardRequest(clan.members[4], 6, card: 4))));
        // Comes last, because every answer has to be in place before the clan is requested.
        // Callers must wait for it before they touch CurrentGuild or CurrentMember.
        yield return Clans.RefreshGuild();
    }

    /// <summary>A prompt over the clan's tab.</summary>
    private static ManagedSample Over(EScreen prompt, Func<IScreenControllerInfo>? info = null, bool isMember = true, string? state = null)
    {
        return new ManagedSample(prompt, Show, state);

        IEnumerator Show()
        {
            // The tab underneath depends on membership: the message board for members, the
            // suggestions for others. Only once it is at rest is info invoked, so a factory such
            // as AsPlainMember finds the clan loaded. Without a factory the prompt gets null.
            yield return Open(isMember ? EScreen.ClanMessageBoardScreen : EScreen.ClanSuggestionScreen, isMember);
            GameEngine.Module<IUIModule>().ShowView(prompt, EViewLayer.Prompt, info?.Invoke());
        }
    }

    private static IEnumerator Open(EScreen screen, bool isMember = true)
    {
        // Answers the search that has no criteria set. Both lists are answered for members too,
        // since the search and leaderboard prompts open over the message board.
        SampleNetwork.Answer(WebServiceURL.GuildSearch.With(new SearchGuildRequest()), new SearchGuildResponse { searchResults = OtherClans });
        SampleNetwork.Answer(WebServiceURL.GuildLeaderboardFormat, new GetGuildsLeaderboardResponse { data = OtherClans });
        if (isMember)
        {
            yield return AsMember();
        }

        ManagedScreenSamples.Show(screen);
        yield return ManagedScreenSamples.UntilAtRest(screen);
    }

    private static IEnumerator WithChest()
    {
        yield return AsMember();
        // Set on the loaded member, so it has to follow AsMember. The event is raised before the
        // screen is shown, so the board opens with the chest already granted.
        Clans.CurrentMember!.HasGuildChest = true;
        Clans.OnGuildObjectiveCompleted.Invoke(true);
        ManagedScreenSamples.Show(EScreen.ClanMessageBoardScreen);
    }

    /// <summary>For the next objective, and for the next request for cards.</summary>
    private static IEnumerator Waiting()
    {
        yield return AsMember();
        // Must follow AsMember, which answers the same request with an empty timeout. The value is
        // in milliseconds: 7 hours are 25,200,000. A second refresh follows the new answer.
        SampleNetwork.Answer(WebServiceURL.GuildTradeTimeout, new GetTradeTimeoutResponse { tradeTimeout = 7 * TimeSpan.MillisecondsPerHour });
        yield return Clans.RefreshGuild();
        // Set after the last refresh, which would otherwise bring back the 212 trophies that Clan
        // gives. The amount equals the configured objective, so the objective counts as reached.
        Clans.CurrentGuild!.Trophies = Clans.Config.ServerConfig.guildObjective;
        ManagedScreenSamples.Show(EScreen.ClanMessageBoardScreen);
    }

    private static IEnumerator WithFilters()
    {
        yield return Open(EScreen.ClanSuggestionScreen, isMember: false);
        // The toggle belongs to the view, so the screen has to be open first. If the view is not
        // found, nothing is switched.
        GameEngine.Module<IUIModule>().GetView<ClanSuggestionScreenView>(EScreen.ClanSuggestionScreen)?.AdvancedSearchToggle.SetToggleValue(true);
    }

    /// <summary>
    /// Lowers the player from master to plain member on the loaded clan. It runs as a factory of
    /// Over, after the refresh, so the rank is not overwritten before the prompt reads it.
    /// </summary>
    private static ClanDetailsPromptControllerInfo AsPlainMember()
    {
        Clans.CurrentMember!.Rank = GuildRank.MEMBER;
        return new ClanDetailsPromptControllerInfo(Clans.CurrentGuild!.Dto);
    }

    private static IEnumerator WithBonus()
    {
        yield return Open(EScreen.ClanMessageBoardScreen);
        GameEngine.Module<IUIModule>().GetView<ClanMessageBoardScreenView>(EScreen.ClanMessageBoardScreen)?.SetGuildBonus(25);
    }

    /// <summary>
    /// Varies a clan by its number: clan 1 averages 1263 points and clan 8 averages 304. Ranks
    /// follow the position and stop at MEMBER, so the first members take one higher rank each and
    /// all later ones are plain members. Points fall by 53 a place, from 1780 to 243 for the
    /// thirtieth. From the thirteenth member on, names repeat but ids do not.
    /// </summary>
    private static GuildDto Clan(int id, string name, int banner, int members) => new()
    {
        id = id,
        name = name,
        description = "We keep the lanterns lit from dusk till dawn. Friendly folk, cards for everybody, and a chest every week.",
        icon = banner,
        type = id % 3 == 0 ? GuildType.PRIVATE : GuildType.PUBLIC,
        location = 2,
        ranking = id,
        donation = 184,
        trophies = 212,
        avgRankingPoints = 1400 - (id * 137),
        members =
        [
            .. Enumerable.Range(0, members).Select(static index => new GuildMemberDto
            {
                userId = 9001 + index,
                name = names[index % names.Length],
                rank = (GuildRank)Math.Min(index, (int)GuildRank.MEMBER),
                rankingPoints = 1780 - (index * 53),
            }),
        ],
    };

    /// <summary>
    /// The card is a position in the player's own collection, which must hold more cards than that
    /// number. It also sets the progress: card 1 has received 3 of 10, card 4 has received 6.
    /// </summary>
    private static CardRequestEventDto CardRequest(GuildMemberDto asker, long time, int card) => new()
    {
        userId = asker.userId,
        name = asker.name,
        cardId = GameEngine.Module<IInventoryModule>().CardOwned[card].cardId,
        quantityReceived = card + 2,
        maxCards = 10,
        timestamp = time,
    };

    private static GetGuildEventsHistoryResponse History(params (long Time, object Record)[] entries) =>
        new() { events = [.. entries.Select(static entry => new Message { id = entry.Time, payload = entry.Record })] };
}
