using System.Collections;
using Fennow.Game.Core.Lifecycle;
using Fennow.Game.UI.Framework.Screens;
using static Fennow.Game.Tutorial.Steps.TutorialScreens;

namespace Fennow.Game.Tutorial.Steps.Menus;

/// <summary>Opens the prompt of a new tier, which tells of itself with <see cref="ETutorialEvent.RankUp"/>.</summary>
public sealed class RankUpTutorialStep : BaseTutorialStep
{
    protected override IEnumerator PlayStep_internal()
    {
        Screens.ShowView(EScreen.TierUnlockedPrompt, EViewLayer.Prompt);
        yield return null;
    }
}
