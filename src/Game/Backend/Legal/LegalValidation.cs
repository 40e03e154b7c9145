using System.Collections;
using Fennow.Engine;
using Fennow.Game.Core.Modules;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Framework.Views;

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
        if (!IsDone)
        {
            var info = new LegalValidationPromptControllerInfo(static () => Accept(GameEngine.Platform.Preferences));
            yield return GameEngine.Module<IUIModule>().Ask(EScreen.LegalValidationPrompt, info, static () => IsDone);
        }
    }

    /// <summary>Stores the consent, so that no later start asks.</summary>
    public static void Accept(Preferences preferences)
    {
        preferences.Set(PLAYERPREF_KEY_FENNOW_LEGAL_VALIDATION_DONE, 1);
        preferences.Save();
    }
}
