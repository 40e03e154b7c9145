/*
 * Yields the account module's refresh, so the next step of the lesson starts only after it has
 * ended.
 */
using System.Collections;
using Fennow.Game.Backend.Account;
using Fennow.Game.Core.Modules;

namespace Fennow.Game.Tutorial.Steps.Menus;

/// <summary>Fetches the user anew.</summary>
public sealed class UpdateAccountTutorialStep : BaseTutorialStep
{
    protected override IEnumerator PlayStep_internal()
    {
        yield return GameEngine.Module<IAccountModule>().RefreshAccount();
    }
}
