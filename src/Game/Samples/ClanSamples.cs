using System.Collections;
using Fennow.Game.Backend.Account;
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Collection;
using Fennow.Game.Meta.Social.Clans;
using Fennow.Game.Meta.Social.Notices;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Protocol.Backend;
using Fennow.Protocol.Backend.Push;
using Fennow.Protocol.Backend.Social;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Samples;

/// <summary>The clan's screens, among players who are made up.</summary>
internal sealed class ClanSamples : ISampleList
{
    private static readonly string[] Names =
        ["Maribel", "Old Thornwick", "Pip", "Sir Reginald", "Wren", "Bramblefoot", "Juniper", "Ottokar", "Nightjar", "Tansy", "Moss", "Isolde"];

    public IEnumerable<Sample> Samples =>
    [
        ManagedSample.With(EScreen.ClanNotificationPrompt, static () => new ClanNotificationPromptControllerInfo(
            EClanNotificationState.Positive, new TextureId("banners/22"), "", GameEngine.Platform.Texts["Screens/ClanInfoPopup/txtPromotedMessage"])),
    ];

    private static IAccountModule Account => GameEngine.Module<IAccountModule>();

    private static IGuildModule Clans => GameEngine.Module<IGuildModule>();

    /// <summary>Makes the player the leader of a lively clan, whose other members have the ids from 1001 on.</summary>
    public static IEnumerator AsMember()
    {
        var clan = Clan(1, "Lantern Keepers", banner: 22, members: Names.Length);
        (clan.members[3].userId, clan.members[3].name) = (Account.UserId, Account.UserName);
        (clan.members[0].rank, clan.members[3].rank) = (GuildRank.OFFICER, GuildRank.MASTER);
        clan.users = [new() { userId = 2001, name = "Hazel" }, new() { userId = 2002, name = "Corvin" }];
        SampleNetwork.Answer(WebServiceURL.GuildFull, clan);
        SampleNetwork.Answer(WebServiceURL.GuildTradeTimeout, new GetTradeTimeoutResponse());
        SampleNetwork.Answer(WebServiceURL.GuildHistory, History(
            (1, new GuildCreatedEventDto { userName = Account.UserName }),
            (2, new MemberQuitEventDto { name = "Fenwick" }),
            (3, new MemberRankUpdatedEventDto { name = Names[0], rank = GuildRank.OFFICER }),
            (5, new MemberJoinedEventDto { name = Names[^1] })));
        SampleNetwork.Answer(WebServiceURL.GuildTradeHistory, History((4, CardRequest(clan.members[1], 4, card: 2)), (6, CardRequest(clan.members[4], 6, card: 4))));
        yield return Clans.RefreshGuild();
    }

    private static GuildDto Clan(int id, string name, int banner, int members) => new()
    {
        id = id,
        name = name,
        description = "We keep the lanterns lit from dusk till dawn. Friendly folk, cards for everybody, and a chest every week.",
        icon = banner,
        location = 2,
        ranking = id,
        donation = 184,
        trophies = 212,
        avgRankingPoints = 1400 - (id * 137),
        members =
        [
            .. Enumerable.Range(0, members).Select(static index => new GuildMemberDto
            {
                userId = 1001 + index,
                name = Names[index % Names.Length],
                rank = (GuildRank)Math.Min(index, (int)GuildRank.MEMBER),
                rankingPoints = 1780 - (index * 53),
            }),
        ],
    };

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
