using System.Collections;
using Fennow.Engine;
using Fennow.Game.Backend.Account;
using Fennow.Game.Core.Modules;
using Fennow.Game.Services.Settings;
using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.Services.Rating;

/// <summary>Leads to the game's page in the store, or does not. Only an answer closes it, and only the first one counts.</summary>
public sealed class RateThisAppPromptController : ScreenController<RateThisAppPromptView>
{
    private bool answerReceived;

    protected override IEnumerator Initialize_Internal()
    {
        Screen.YesClicked += () => Answer(isYes: true);
        Screen.NoClicked += () => Answer(isYes: false);
        yield break;
    }

    private void Answer(bool isYes)
    {
        if (answerReceived)
        {
            return;
        }

        answerReceived = true;
        if (isYes)
        {
            GameEngine.Module<IAccountModule>().AppRated = true;
            UrlOpener.Open(Platform, WebAddresses.Current.StorePage);
        }

        CloseSelf();
    }
}
