using System.Collections;
using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.Meta.Progression.TopBar;

/// <summary>Announces a new level and its reward, which the player has been given already.</summary>
public sealed class LevelUpPromptController : ScreenController<LevelUpPromptView>
{
    public override void OnReveal() => GreyOutTopBar();

    protected override IEnumerator Initialize_Internal()
    {
        Screen.CloseButtonClicked += CloseSelf;
        if (ControllerInfo is LevelUpPromptControllerInfo info)
        {
            Screen.SetLevelData(info.Level, info.RewardCount);
        }

        yield break;
    }

    protected override void OnBack() => CloseSelf();
}
