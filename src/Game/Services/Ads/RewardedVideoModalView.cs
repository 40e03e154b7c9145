/*
 * Draws what RewardedVideoModalController tells it and passes a click on the close button back
 * through CloseClicked. It keeps no time of its own: the controller calls ShowProgress each frame
 * while the video plays.
 */
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.Services.Ads;

/// <summary>The crystal ball, with the reward that it leads to and the time that is left.</summary>
public sealed class RewardedVideoModalView : ScreenView
{
    /// <summary>
    /// No count of seconds is -1, so the first ShowProgress writes the text.
    /// </summary>
    private int secondsShown = -1;

    public event Action? CloseClicked;

    public required Image RewardIcon { get; set; }

    public required Text RewardTxt { get; set; }

    public required Text HintTxt { get; set; }

    public required Text SecondsTxt { get; set; }

    public required Bar Progress { get; set; }

    public required SceneObject CloseButton { get; set; }

    public void ShowReward(PlacementInfo? placement)
    {
        if (placement is not null)
        {
            RewardIcon.Sprite = placement.Icon;
            RewardTxt.Term = placement.RewardName;
        }
    }

    public void ShowProgress(float played, float length)
    {
        Progress.Value = played / length;
        // Rounded up, so zero appears only at the end: with a length of 5, 0.2 played shows 5 and
        // 4.5 played shows 1. The text is set only when this number changes.
        var left = (int)MathF.Ceiling(length - played);
        if (left != secondsShown)
        {
            secondsShown = left;
            SecondsTxt.Value = left.ToString();
        }
    }

    public void ShowNoReward()
    {
        CloseButton.SetActive(false);
        RewardTxt.Term = "Screens/RewardedVideo/noReward";
        HintTxt.Term = "Screens/RewardedVideo/closedEarly";
    }

    public void OnCloseButtonClick() => CloseClicked?.Invoke();
}
