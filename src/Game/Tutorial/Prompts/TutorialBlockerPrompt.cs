using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.Tutorial.Prompts;

/// <summary>Takes the pointer and the keys, unseen, while the player is only to watch. Whoever shows it closes it.</summary>
public sealed class TutorialBlockerPromptController : ScreenController<TutorialBlockerPromptView>
{
    public override void OnReveal() => GreyOutTopBar();
}

/// <summary>Shows nothing but what its template holds.</summary>
public sealed class TutorialBlockerPromptView : ScreenView;
