/*
 * Lists a single sample of the account prompt, filled with fixed names and one account of each of
 * two types instead of loaded account data.
 */
using Fennow.Game.Backend.Account;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Protocol.Backend.Account;

namespace Fennow.Game.Samples;

/// <summary>The choice between two accounts.</summary>
internal sealed class BackendSamples : ISampleList
{
    public IEnumerable<Sample> Samples =>
    [
        ManagedSample.With(EScreen.SelectAccountPrompt, static () =>
            new SelectAccountPromptControllerInfo("Player1042", "Maribel", AccountType.GAME, AccountType.GOOGLE)),
    ];
}
