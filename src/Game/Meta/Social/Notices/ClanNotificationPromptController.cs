/*
 * Fills a notice from its controller info and closes it after three seconds or on a tap, whichever
 * comes first. The countdown starts on reveal, not on initialization.
 */
using System.Collections;
using Fennow.Engine.Tasks;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Framework.Views;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Meta.Social.Notices;

/// <summary>A notice, in the player's language.</summary>
public sealed record ClanNotificationPromptControllerInfo(EClanNotificationState State, TextureId Icon, string Username, string Message)
    : IScreenControllerInfo;

/// <summary>Shows a notice until it is tapped or its time is up.</summary>
public sealed class ClanNotificationPromptController : ScreenController<ClanNotificationPromptView>
{
    private static readonly WaitForSeconds duration = new(3, IsRealTime: true);

    public override void OnRevealed() => StartTask(CloseLater());

    /// <summary>
    /// Ends the countdown when a tap has closed the notice early, so that it does not call for a
    /// second close.
    /// </summary>
    public override void OnHide() => StopTasks();

    protected override IEnumerator Initialize_Internal()
    {
        var notice = Info<ClanNotificationPromptControllerInfo>();
        Screen.SetNotification(notice.State, notice.Icon, notice.Username, notice.Message);
        // Both the tap and the countdown end in CloseSelf.
        Screen.Dismiss += CloseSelf;
        yield break;
    }

    private IEnumerator CloseLater()
    {
        yield return duration;
        CloseSelf();
    }
}
