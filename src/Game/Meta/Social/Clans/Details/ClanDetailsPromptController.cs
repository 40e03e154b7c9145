using System.Collections;
using Fennow.Game.Backend.Account;
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Social.Clans.Founding;
using Fennow.Game.UI.Framework.Popups;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Protocol.Backend.Social;

namespace Fennow.Game.Meta.Social.Clans.Details;

/// <summary>The clan to show: the player's own, or one that was found.</summary>
public sealed record ClanDetailsPromptControllerInfo(GuildDto Guild) : IScreenControllerInfo;

/// <summary>Shows a clan with what the player can do about it: edit it, leave it or ask to join.</summary>
public sealed class ClanDetailsPromptController : SocialScreenController<ClanDetailsPromptView>
{
    private const string LeaveKey = "LeaveGuild";

    private GuildDto Given => Info<ClanDetailsPromptControllerInfo>().Guild;

    private GuildDefinition? OwnClan => GuildModule.CurrentGuild is { } clan && clan.GuildID == Given.id ? clan : null;

    public override void OnReveal() => GreyOutTopBar();

    protected override IEnumerator Initialize_Internal()
    {
        Screen.EditClicked += () => ShowPrompt(EScreen.ClanCreationPrompt, new ClanCreationPromptControllerInfo(IsCreation: false));
        Screen.LeaveClicked += () => KeepPopup(InfoPopup.ShowLeaveGuildPopup(Leave, GuildModule.CurrentMember is { HasGuildChest: true }));
        this.Follow(() => Unlock(LeaveKey), GuildModule.OnCommandFailed);
        this.FollowMembership(UpdateGuildInfo);
        this.FollowMembers(UpdateGuildInfo);
        this.FollowApplications(UpdateGuildInfo);
        this.Follow(UpdateGuildInfo, GuildModule.OnGuildMemberLeaderboard);
        UpdateGuildInfo();
        if (OwnClan is { } own)
        {
            // For the trophies that its members have now.
            GuildModule.GetMemberLeaderboard(own.GuildID, page: 1, GuildModule.Config.SearchResultCount);
        }

        yield break;
    }

    protected override void OnBack() => CloseSelf();

    private void UpdateGuildInfo()
    {
        // The module's record is the one that follows the pushes, and each refresh brings another.
        var own = OwnClan;
        var clan = own?.Dto ?? Given;
        var isLeader = own is not null && GuildModule.CurrentMember?.Rank == GuildRank.MASTER;
        Screen.SetGuildInfo(clan, GuildModule.Config);
        Screen.EditButton.SetActive(isLeader);
        Screen.LeaveButton.SetActive(own is not null && !isLeader);
        Screen.JoinOption.Show(clan);

        var playerId = GameEngine.Module<IAccountModule>().UserId;
        Screen.MemberRows.Show(
        [
            .. clan.members.OrderByDescending(static member => member.rankingPoints).Select((member, index) =>
                new PlayerRowData(member.name, () => ShowProfile(member.userId, member.name))
                {
                    Place = index + 1,
                    IsUser = member.userId == playerId,
                    Rank = member.rank,
                    IsOnline = own?.GetMember(member.userId)?.IsOnline,
                    Trophies = member.rankingPoints,
                }),
        ]);
    }

    /// <summary>The board closes this prompt once the player has left.</summary>
    private void Leave()
    {
        Lock(LeaveKey);
        GuildModule.QuitGuild();
    }
}
