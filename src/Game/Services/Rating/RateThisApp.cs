/*
 * Decides after a chest whether to show the prompt for a rating. AttemptTrigger checks the chest,
 * the store page, the tutorial, the earlier answer and the time since the last prompt, and opens
 * the view only if all of them allow it. The state lives in the account module: this code writes
 * the time of asking, and RateThisAppPromptController sets AppRated on a yes.
 */
using System.Collections.Immutable;
using Fennow.Game.Backend.Account;
using Fennow.Game.Core.Lifecycle;
using Fennow.Game.Core.Modules;
using Fennow.Game.Core.Time;
using Fennow.Game.Services.Settings;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Protocol.Backend.Progression;

namespace Fennow.Game.Services.Rating;

/// <summary>Asks for a rating after a valuable chest, until the player has said yes.</summary>
public static class RateThisApp
{
    /// <summary>In milliseconds.</summary>
    private const long TimeBetweenPrompts = 300_000;

    private static readonly ImmutableArray<ChestSubtype> chestTypeToTriggerOn =
        [ChestSubtype.RARE, ChestSubtype.DUZEVA, ChestSubtype.ECLIPSE, ChestSubtype.VOVAVOV, ChestSubtype.VIVARIRAD];

    public static void AttemptTrigger(ChestSubtype chestType)
    {
        // Without a store page, a yes would lead nowhere.
        if (!chestTypeToTriggerOn.Contains(chestType) || WebAddresses.Current.StorePage.Length == 0 || IsLearning())
        {
            return;
        }

        var account = GameEngine.Module<IAccountModule>();
        // The pause must be exceeded: after a prompt at 1,000,000 the next can come at 1,300,001,
        // not at 1,300,000.
        if (!account.AppRated && TimeUtil.Epoch > account.RateThisAppLastAsk + TimeBetweenPrompts)
        {
            // Counts from the showing, not from the answer, so after a no the prompt can return
            // once the pause is over.
            account.RateThisAppLastAsk = TimeUtil.Epoch;
            GameEngine.Module<IUIModule>().ShowView(EScreen.RateThisAppPrompt, EViewLayer.Prompt);
        }
    }

    /// <summary>
    /// Both are needed: a tutorial can be in progress although the main steps are completed.
    /// </summary>
    private static bool IsLearning()
    {
        var guide = GameEngine.Module<IGuide>();
        return guide.CurrentMainStep != ETutorialMainStep.TutorialCompleted || guide.IsTutorialInProgress();
    }
}
