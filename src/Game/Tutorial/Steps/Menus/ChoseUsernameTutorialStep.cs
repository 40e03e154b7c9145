using System.Collections;
using Fennow.Game.Meta.Progression.TopBar;
using Fennow.Game.Meta.Social.Profile;
using Fennow.Game.UI.Framework.Screens;
using static Fennow.Game.Tutorial.Steps.TutorialScreens;

namespace Fennow.Game.Tutorial.Steps.Menus;

/// <summary>Has a player without a name of their own choose one, and shows it in the top bar.</summary>
public sealed class ChoseUsernameTutorialStep : BaseTutorialStep
{
    protected override IEnumerator PlayStep_internal()
    {
        if (Tutorial.HasChosenName)
        {
            yield break;
        }

        string? name = null;
        yield return Show(EScreen.UsernameSelectionPrompt, new UsernameSelectionPromptControllerInfo(chosen => name = chosen));
        yield return Until(() => name is not null && !Screens.IsTransitioning(EScreen.UsernameSelectionPrompt));
        ViewOf<PlayerInfoAuxiliaryView>(EScreen.PlayerInfoAuxiliary).SetPlayerUsername(name ?? "");
    }
}
