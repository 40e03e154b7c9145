using System.Collections;
using Fennow.Engine;
using Fennow.Game.Core.Modules;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Screens;

namespace Fennow.Game.Backend.Legal;

/// <summary>The step of the start-up that asks for the player's consent, once for an installation.</summary>
public static class LegalValidation
{
    public const string PLAYERPREF_KEY_FENNOW_LEGAL_VALIDATION_DONE = "FENNOW_LEGAL_VALIDATION_DONE";

    /// <summary>Whether the prompt stands and waits for the player.</summary>
    public static bool IsAsking =>
        GameEngine.IsInitialized && !IsDone && GameEngine.Module<IUIModule>().IsViewRevealed(EScreen.LegalValidationPrompt);

    private static bool IsDone => GameEngine.Platform.Preferences.Has(PLAYERPREF_KEY_FENNOW_LEGAL_VALIDATION_DONE);

    public static IEnumerator DisplayLegalPrompt()
    {
        if (IsDone)
        {
            yield break;
        }

        GameEngine.Module<IUIModule>().ShowView(
            EScreen.LegalValidationPrompt, EViewLayer.Prompt, new LegalValidationPromptControllerInfo(() => Accept(GameEngine.Platform.Preferences)));
        while (!IsDone)
        {
            yield return null;
        }
    }

    /// <summary>Stores the consent, so that no later start asks.</summary>
    public static void Accept(Preferences preferences)
    {
        preferences.Set(PLAYERPREF_KEY_FENNOW_LEGAL_VALIDATION_DONE, 1);
        preferences.Save();
    }
}
