using Fennow.Engine.UI;
using Fennow.Engine.UI.Sprites;
using Fennow.Game.UI.Framework.Views;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Meta.Progression.TopBar;

/// <summary>The new level on a medal, and its reward below.</summary>
public sealed class LevelUpPromptView : ScreenView
{
    public event Action? CloseButtonClicked;

    public required Text LevelTxt { get; set; }

    public required Image AmountIcon { get; set; }

    public required Text AmountTxt { get; set; }

    public required Text LineTxt { get; set; }

    [SpriteName]
    public TextureId GoldIcon { get; set; } = TextureId.Invalid;

    public void SetLevelData(int level, int rewardCount, bool isGold)
    {
        LevelTxt.Value = $"{level}";
        AmountTxt.Value = $"x {rewardCount}";
        if (isGold)
        {
            AmountIcon.Sprite = GoldIcon.Name;
            LineTxt.Term = "Screens/LevelUpPrompt/lineGold";
        }
    }

    public void OnCloseButtonClick() => CloseButtonClicked?.Invoke();
}
