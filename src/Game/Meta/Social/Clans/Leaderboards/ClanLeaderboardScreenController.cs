/*
 * Loads the clan's member list once and sorts it locally as often as the player switches the
 * order. Opening the screen locks it and sends the request; the answer unlocks it, is kept in
 * memberLeaderboard and is shown by trophies first. The sort button then calls UpdateLeaderboard
 * directly, with no further request.
 */
using System.Collections;
using Fennow.Game.Backend.Account;
using Fennow.Game.Core.Modules;
using Fennow.Game.UI.Framework.Popups;
using Fennow.Protocol.Backend.Social;

namespace Fennow.Game.Meta.Social.Clans.Leaderboards;

/// <summary>Ranks the members of the player's clan by their trophies, or by what they have won for its objective.</summary>
public sealed class ClanLeaderboardScreenController : SocialScreenController<ClanLeaderboardScreenView>
{
    private const string SearchKey = "SearchGuild";

    private IReadOnlyList<GuildMemberLeaderboardDto> memberLeaderboard = [];

    public override void OnReveal() => GreyOutTopBar();

    protected override IEnumerator Initialize_Internal()
    {
        Screen.SortClicked += UpdateLeaderboard;
        Subscribe(OnGuildMemberLeaderboard, GuildModule.OnGuildMemberLeaderboard);
        // Without a clan nothing is asked and no lock is taken, so the screen stays usable but
        // empty.
        if (GuildModule.CurrentGuild is { } clan)
        {
            Lock(SearchKey);
            GuildModule.GetMemberLeaderboard(clan.GuildID, page: 1, GuildModule.Config.SearchResultCount);
        }

        yield break;
    }

    protected override void OnBack() => CloseSelf();

    private void OnGuildMemberLeaderboard(GetGuildMembersLeaderboardResponse? answer)
    {
        // Released before the answer is looked at, so a failure does not leave the screen locked
        // behind its popup. That popup is given CloseSelf, as there is no list to fall back on.
        Unlock(SearchKey);
        if (answer is null)
        {
            KeepPopup(InfoPopup.ShowGenericGuildErrorPopup(CloseSelf));
            return;
        }

        memberLeaderboard = answer.data;
        UpdateLeaderboard(isByRank: true);
    }

    private void UpdateLeaderboard(bool isByRank)
    {
        var playerId = GameEngine.Module<IAccountModule>().UserId;
        // The sort is stable: members with equal values keep the order in which the services sent
        // them, yet get successive places.
        var ordered = memberLeaderboard.OrderByDescending(member => isByRank ? member.rankingPoints : member.contribution).ToList();
        Screen.SetSort(isByRank);
        // Only the value sorted by is filled in. A contribution goes with the highest one, so 80
        // and 50 become (80, 80) and (50, 80). The first entry is read only while a row is made,
        // so an empty list does not fail.
        Screen.MemberRows.Show(
        [
            .. ordered.Select((member, index) => new PlayerRowData(member.name, () => ShowProfile(member.userId, member.name))
            {
                Place = index + 1,
                HasPodium = true,
                IsUser = member.userId == playerId,
                Rank = member.rank,
                Trophies = isByRank ? member.rankingPoints : null,
                Contribution = isByRank ? null : (member.contribution, ordered[0].contribution),
            }),
        ]);
    }
}
