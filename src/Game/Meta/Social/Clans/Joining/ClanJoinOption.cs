/*
 * Puts one clan into one of three states: open to a request, waiting for an answer, or locked.
 * Show works the state out from the active join request, the player's trophies and the member
 * count, and keeps the clan and the lock for the click handlers. Nothing here listens for changes,
 * so the owner has to call Show again when requests or membership change.
 */
using System.Collections;
using Fennow.Engine.Objects;
using Fennow.Engine.Tasks;
using Fennow.Engine.UI;
using Fennow.Game.Backend.Account;
using Fennow.Game.Core.Modules;
using Fennow.Game.Core.Time;
using Fennow.Protocol.Backend.Social;

namespace Fennow.Game.Meta.Social.Clans.Joining;

/// <summary>
/// Lets the player ask to join a clan, or says that they wait or why they cannot: <c>screens/clans/JoinOption</c>. A player
/// who has a clan sees nothing of it.
/// </summary>
public sealed class ClanJoinOption : Component
{
    private GuildDto? guild;
    private string? lockedTerm;

    public required Button JoinButton { get; set; }

    public required SceneObject PendingView { get; set; }

    public required SceneObject LockedView { get; set; }

    public required Remark LockedInfoView { get; set; }

    private static IGuildModule Clans => GameEngine.Module<IGuildModule>();

    public void Show(GuildDto clan)
    {
        var status = Clans.GetActiveJoinRequest(clan.id)?.status;
        // A waiting request comes before all locks: a clan that has filled up meanwhile still
        // shows as pending.
        var isPending = status == GuildUserStatus.WAITING_APPROVAL;
        (guild, lockedTerm) = (clan, isPending ? null : LockOf(clan, status));
        Object.SetActive(Clans.CurrentGuild is null);
        PendingView.SetActive(isPending);
        LockedView.SetActive(lockedTerm is not null);
        JoinButton.Object.SetActive(!isPending && lockedTerm is null);
        LockedInfoView.Hide();
        // The item is shown again for other clans, and a wait left over from the last one would
        // bring that clan back.
        StopTasks();
        if (!isPending && status is not null)
        {
            StartTask(OpenInTime(clan));
        }
    }

    /// <summary>
    /// Sending changes nothing here by itself; the pending state appears with the next Show.
    /// </summary>
    public void OnJoinClick()
    {
        if (guild is not null)
        {
            Clans.SendJoinRequest(guild);
        }
    }

    public void OnLockedClick()
    {
        if (lockedTerm is not null)
        {
            var left = Clans.ClosedUntil(guild!.id) - LocalDate.Now;
            // Rounds up and never goes below one minute: 61 seconds left give 2, and a date
            // already past gives 1.
            LockedInfoView.Show(lockedTerm, ("time", UITimerUtil.GetWholeMinutes(TimeSpan.FromMinutes(Math.Max(1, Math.Ceiling(left.TotalMinutes))))));
        }
    }

    /// <summary>The lock that follows a refusal or a kick is one of time, and the player may wait before it.</summary>
    private IEnumerator OpenInTime(GuildDto clan)
    {
        yield return new WaitForSeconds((float)(Clans.ClosedUntil(clan.id) - LocalDate.Now).TotalSeconds, IsRealTime: true);
        Show(clan);
    }

    /// <summary>
    /// The first match wins, so a refusal or a kick is named even if trophies are missing too.
    /// Trophies equal to the minimum are enough, while a member count equal to the maximum is full.
    /// </summary>
    private static string? LockOf(GuildDto clan, GuildUserStatus? status) => status switch
    {
        GuildUserStatus.REFUSED => "Screens/ClanSuggestionScreen/txtLockedInfoRefused",
        GuildUserStatus.KICKED => "Screens/ClanSuggestionScreen/txtLockedInfoKicked",
        _ when GameEngine.Module<IAccountModule>().UserTrophies < clan.minimumRankingPoint => "Screens/ClanSuggestionScreen/txtLockedInfoRanking",
        _ when clan.members.Count >= Clans.Config.ServerConfig.maxMembers => "Screens/ClanSuggestionScreen/txtLockedInfoMaxMember",
        _ => null,
    };
}
