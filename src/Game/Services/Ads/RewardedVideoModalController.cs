using System.Collections;
using Fennow.Engine.Tasks;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.Services.Ads;

/// <summary>What plays, for which reward, and who is told when it has played to its end.</summary>
public sealed record RewardedVideoModalControllerInfo(float Seconds, PlacementInfo? Placement, Action Watched) : IScreenControllerInfo;

/// <summary>Shows the crystal ball for some seconds and closes itself. Closed early, it first says that there is no reward.</summary>
public sealed class RewardedVideoModalController : ScreenController<RewardedVideoModalView>
{
    private static readonly WaitForSeconds noticeTime = new(1.6f, IsRealTime: true);

    private bool isClosedEarly;

    private RewardedVideoModalControllerInfo Video => Info<RewardedVideoModalControllerInfo>();

    public override void OnRevealed() => StartTask(Play());

    protected override IEnumerator Initialize_Internal()
    {
        Screen.CloseClicked += () => isClosedEarly = true;
        Screen.ShowReward(Video.Placement);
        Screen.ShowProgress(0, Video.Seconds);
        yield break;
    }

    private IEnumerator Play()
    {
        var began = Platform.Clock.RealTime;
        for (var played = 0f; played < Video.Seconds && !isClosedEarly; played = (float)(Platform.Clock.RealTime - began))
        {
            Screen.ShowProgress(played, Video.Seconds);
            yield return null;

            // The screen manager hands no back key to a modal.
            isClosedEarly |= Platform.Interface.Focus.IsBackPressed;
        }

        if (isClosedEarly)
        {
            Screen.ShowNoReward();
            yield return noticeTime;
        }
        else
        {
            Screen.ShowProgress(Video.Seconds, Video.Seconds);
            Video.Watched();
        }

        CloseSelf();
    }
}
