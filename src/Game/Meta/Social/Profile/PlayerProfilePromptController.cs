/*
 * Drives the profile prompt: it shows the name at once, wires the friend and clan steps, then
 * fetches the player's stats and fills in the rest. A tapped step takes a lock under its own key
 * and sends a command to the friend or guild module. The result comes back as a module event,
 * which releases the lock and, on success, has ShowOptions read the modules again. The buttons
 * thus follow the modules' state and not the tap.
 */
using System.Collections;
using Fennow.Game.Backend.Account;
using Fennow.Game.Core.Modules;
using Fennow.Game.Definitions;
using Fennow.Game.Definitions.Balancing;
using Fennow.Game.Meta.Social.Clans;
using Fennow.Game.Meta.Social.Friends;
using Fennow.Protocol.Backend.Account;
using Fennow.Protocol.Backend.Social;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Meta.Social.Profile;

/// <summary>Shows a player, and offers what friendship and the ranks in the clan allow. A step's lock is held until its change has come.</summary>
public sealed class PlayerProfilePromptController : SocialScreenController<PlayerProfilePromptView>
{
    private const string KickKey = "KickMember";
    private const string RankKey = "UpdateMemberRank";
    private const string AddFriendKey = "AddFriend";
    private const string RemoveFriendKey = "RemoveFriend";

    private readonly IAccountModule accountModule = GameEngine.Module<IAccountModule>();
    private readonly IFriendModule friendModule = GameEngine.Module<IFriendModule>();

    private long PlayerId => Info<PlayerProfilePromptControllerInfo>().PlayerId;

    private bool IsOwn => PlayerId == accountModule.UserId;

    public override void OnReveal() => GreyOutTopBar();

    protected override IEnumerator Initialize_Internal()
    {
        Lock(PlayerProfilePromptControllerInfo.ProcessingKey);
        Screen.UserNameTxt.Value = Info<PlayerProfilePromptControllerInfo>().UserName;
        // Subscribed before the fetch, so that changes arriving while it runs are not missed.
        OfferFriendship();
        OfferClanSteps();

        GetAccountStatResponse? playerStat = null;
        // The coroutine waits for the call, and the callback hands the answer over. The variable
        // stays null when no answer is given, which counts as failure below.
        yield return accountModule.GetUserStats(PlayerId, answer => playerStat = answer);
        // Released before the result is looked at, so a failed fetch does not leave the key
        // locked.
        Unlock(PlayerProfilePromptControllerInfo.ProcessingKey);
        if (playerStat is null)
        {
            ShowGenericError();
            yield break;
        }

        ShowStats(playerStat);
        ShowOptions();
    }

    protected override void OnBack() => CloseSelf();

    private void OfferFriendship()
    {
        // Needs only the id, since the player shown is not a friend yet and has no FriendUser to
        // look up. Unfriending looks its friend up at the moment of the tap.
        Screen.AddFriendClicked += () =>
        {
            Lock(AddFriendKey);
            friendModule.SendFriendRequest(PlayerId);
        };
        Screen.UnfriendClicked += () => Begin(RemoveFriendKey, friendModule.GetFriend(PlayerId), friendModule.Unfriend);

        Subscribe(() => End(AddFriendKey), friendModule.OnFriendRequestPosted);
        // A refresh may stand in for the single events, so it ends both friend steps and redraws
        // from the fetched lists.
        Subscribe(() => End(AddFriendKey, RemoveFriendKey), friendModule.OnFriendRefreshed);
        // Redraws only. The lock of an own request ends when the request is posted, refused or
        // overtaken by a refresh.
        this.Follow(ShowOptions, friendModule.OnFriendAdded);
        Subscribe(friend => EndFor(friend.UserID, RemoveFriendKey), friendModule.OnFriendRemoved);
        this.Follow(() => Fail(AddFriendKey), friendModule.OnFriendRequestError);
        this.Follow(() => Fail(RemoveFriendKey), friendModule.OnFriendRemovedError);
    }

    private void OfferClanSteps()
    {
        Screen.KickClicked += () => Begin(KickKey, GuildModule.GetGuildMember(PlayerId), GuildModule.KickMember);
        Screen.PromoteClicked += () => ChangeRank(GuildRank.OFFICER);
        Screen.DemoteClicked += () => ChangeRank(GuildRank.MEMBER);

        this.FollowMembership(() => End(KickKey, RankKey));
        Subscribe(member => EndFor(member.UserID, RankKey), GuildModule.OnMemberUpdated);
        Subscribe(OnMemberLeft, GuildModule.OnMemberLeft);
        // This event and the next also report success, as NO_ERROR. The lock then stays until the
        // member has left or been updated, or the membership changes.
        Subscribe(error => FailOn(error, KickKey), GuildModule.OnMemberKicked);
        Subscribe(error => FailOn(error, RankKey), GuildModule.OnRankUpdated);
    }

    private void ShowStats(GetAccountStatResponse stat)
    {
        var balancing = GameEngine.Module<IGameBalancingModule>();
        var progress = stat.userProgression!;
        // The tier follows from the trophies alone, with the demotion buffer left out.
        var tier = GameEngine.Module<IDatabasesModule>().Tier[balancing.GetTierForTrophies(stat.trophies, considerDemotionBuffer: false)];
        Screen.Details.SetActive(true);
        Screen.SetClan(stat.guildName, string.IsNullOrEmpty(stat.guildName) ? TextureId.Invalid : GuildModule.Config.BannerSprite(stat.guildIcon));
        // A level without a chart entry gives null, which the view shows as the highest level.
        Screen.SetLevel(progress.level, progress.currentXp, balancing.GetUserChartForLevel(progress.level)?.xpRequired);
        Screen.SetRecord(stat.trophies, tier.LowResIconId, stat.totalWins, stat.totalLosses);
        ProfileLoadout.Show(Screen, stat.currentPreset!, progress.level, ShowPrompt);
    }

    private void ShowOptions()
    {
        // Nobody can befriend, kick or promote themselves, so the options are left untouched on
        // the player's own profile.
        if (IsOwn)
        {
            return;
        }

        Screen.SetFriendOptions(friendModule.GetFriend(PlayerId) is not null, friendModule.GetAwaitingFriendRequest(PlayerId) is not null);
        // Clan options need both players in the clan: the user's own rank picks the case, and the
        // target must be found as a member. A plain member, a user without a clan or a target from
        // elsewhere falls to the default, which hides them.
        switch (GuildModule.CurrentMember?.Rank, GuildModule.GetGuildMember(PlayerId))
        {
            case (GuildRank.MASTER, { } target):
                Screen.SetGuildLeaderOptions(target.Rank != GuildRank.MEMBER, GuildModule.GetGuildOfficerCount(), GuildModule.Config.ServerConfig.maxOfficer);
                break;
            case (GuildRank.OFFICER, { } target):
                Screen.SetGuildOfficerOptions(target.Rank != GuildRank.MEMBER);
                break;
            default:
                Screen.SetNoGuildOptions();
                break;
        }
    }

    private void OnMemberLeft(GuildMember member)
    {
        if (member.UserID == PlayerId)
        {
            // Clears the clan at once, since the stats fetched earlier still name it.
            Screen.SetClan(null, TextureId.Invalid);
        }

        EndFor(member.UserID, KickKey);
    }

    private void ChangeRank(GuildRank rank) =>
        Begin(RankKey, GuildModule.GetGuildMember(PlayerId), member => GuildModule.UpdateMemberRank(member, rank));

    /// <param name="target">None when the player who is shown has just stopped being one.</param>
    private void Begin<T>(string key, T? target, Action<T> command)
        where T : class
    {
        // Without a target nothing is sent, so no event would come to release a lock; none is
        // taken.
        if (target is not null)
        {
            // Locked before the command runs, so that an outcome raised during the call still
            // finds the lock to release.
            Lock(key);
            command(target);
        }
    }

    private void End(params string[] keys)
    {
        foreach (var key in keys)
        {
            Unlock(key);
        }

        // Runs even with no keys, which is how EndFor redraws the options after news of another
        // player.
        ShowOptions();
    }

    /// <summary>News of others ends no step, but may change what is allowed.</summary>
    private void EndFor(long user, string key) => End(user == PlayerId ? [key] : []);

    private void FailOn(EGuildError error, string key)
    {
        if (error != EGuildError.NO_ERROR)
        {
            Fail(key);
        }
    }

    /// <summary>
    /// Leaves the options as they are, because a refused step has changed nothing.
    /// </summary>
    private void Fail(string key)
    {
        Unlock(key);
        ShowGenericError();
    }
}
