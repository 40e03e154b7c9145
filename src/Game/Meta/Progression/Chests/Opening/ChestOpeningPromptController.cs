/*
 * Runs the prompt for one opened chest, whose contents were credited before it came up.
 * Initialisation hands the loot to the view, records newly found cards and tells the tutorial
 * guide. Confirming runs the caller's callback, reveals the earlier screens unless another chest
 * follows, and closes the prompt. Destruction then raises chestOpenend and, if the player went
 * back to the menu, may ask for a rating.
 */
using System.Collections;
using Fennow.Engine;
using Fennow.Game.Core.Lifecycle;
using Fennow.Game.Core.Modules;
using Fennow.Game.Services.Analytics;
using Fennow.Game.Services.Analytics.Events;
using Fennow.Game.Services.Rating;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Framework.Views;
using Fennow.Protocol.Match;

namespace Fennow.Game.Meta.Progression.Chests.Opening;

/// <summary>Opens one chest before the player's eyes, and leads back to the menu. The back key does not end it.</summary>
public sealed class ChestOpeningPromptController : ScreenController<ChestOpeningPromptView>
{
    /// <summary>One of these prompts has gone.</summary>
    public static readonly PerGameEvent<Action> chestOpenend = new();

    private readonly IGuide guide = GameEngine.Module<IGuide>();

    /// <summary>
    /// Carries the outcome of the confirmation over to destruction; it stays false if the prompt is
    /// destroyed unconfirmed.
    /// </summary>
    private bool isBackInMenu;

    public override void OnReveal() => HideTopBar();

    protected override IEnumerator Initialize_Internal()
    {
        var info = Info<ChestOpeningPromptControllerInfo>();
        var loot = info.ChestData;
        Screen.ConfirmButtonClicked += ScreenOnConfirmButtonClicked;
        // The balances already include the loot, so it is taken off to let the counters climb: 500
        // coins, 120 of them from this chest, start at 380. A chest type missing from ChestsData
        // throws here.
        Screen.StartOpening(
            loot,
            userSoftCurrency: info.CurrentSoftCurrency - loot.CoinsCount,
            userHardCurrency: info.CurrentHardCurrency - loot.ShardsCount,
            GameEngine.Module<IChestModule>().ChestsData[loot.ChestType]);
        TrackFoundCards(loot);
        yield return guide.NotifyTutorialEvent(ETutorialEvent.ChestContentDisplayed);
    }

    protected override void OnDestroy_Internal()
    {
        chestOpenend.Listeners?.Invoke();
        Platform.Tasks.Start(guide.NotifyTutorialEvent(ETutorialEvent.ChestClosed));

        // Not between two chests, nor when the prompt goes with the program.
        if (isBackInMenu)
        {
            RateThisApp.AttemptTrigger(Info<ChestOpeningPromptControllerInfo>().ChestData.ChestType);
        }
    }

    private static void TrackFoundCards(ChestOpeningChestVisualData loot)
    {
        foreach (var card in loot.CardsByRarity.Where(static card => card is { IsNew: true, SpellType: ESpellType.Card or ESpellType.Minion }))
        {
            // The filter above lets only Card and Minion through, so whatever is not a Card is a
            // hireling.
            var found = card.SpellType == ESpellType.Card ? AnalyticDeckEventEvent.EDeckEvent.SpellFound : AnalyticDeckEventEvent.EDeckEvent.HirelingFound;
            GameEngine.Module<IAnalyticsModule>().TrackEvent(new AnalyticDeckEventEvent(found, GameEngine.Platform.Texts[card.CardName]));
        }
    }

    private void ScreenOnConfirmButtonClicked()
    {
        var info = Info<ChestOpeningPromptControllerInfo>();

        // An Enter too many through the loot must not press what lies behind it.
        Platform.Interface.Focus.Select(null);
        info.Callback?.Invoke();
        // Must be set before CloseSelf, because OnDestroy_Internal reads it.
        isBackInMenu = !info.IsFollowed;
        if (isBackInMenu)
        {
            UIModule.RevealIfHidden(info.PreviousScreen);
            UIModule.RevealIfHidden(EScreen.NavigationAuxiliary);
        }

        CloseSelf();
    }
}
