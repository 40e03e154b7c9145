/*
 * Writes the level and its reward count, such as "x 3", into two texts, and hands a press of the
 * close button to the controller through CloseButtonClicked.
 */
using Fennow.Engine.UI;
using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.Meta.Progression.TopBar;

/// <summary>The new level on a medal, and its reward below.</summary>
public sealed class LevelUpPromptView : ScreenView
{
    public event Action? CloseButtonClicked;

    public required Text LevelTxt { get; set; }

    public required Text AmountTxt { get; set; }

    public void SetLevelData(int level, int rewardCount)
    {
        LevelTxt.Value = $"{level}";
        AmountTxt.Value = $"x {rewardCount}";
    }

    public void OnCloseButtonClick() => CloseButtonClicked?.Invoke();
}
