/*
 * Runs the prompt around one card, which the subclass supplies along with its texts and its swap
 * prompt. A press on upgrade leads through a Payment to ICardModule.UpgradeCard, and the answer to
 * OnUpgraded. From there either Celebrate plays the new level in, or CatchUp applies it at once if
 * the prompt is no longer in view. The flag pendingProgression spans that time: it bars a second
 * upgrade and tells OnHide that there is still something to apply.
 */
using System.Collections;
using Fennow.Engine.Tasks;
using Fennow.Game.Core.Modules;
using Fennow.Game.Definitions.Balancing;
using Fennow.Game.Match.Spells;
using Fennow.Game.Meta.Collection.Cards;
using Fennow.Game.Meta.Collection.Widgets;
using Fennow.Game.Meta.Progression;
using Fennow.Game.Meta.Shop;
using Fennow.Game.Meta.Shop.Paying;
using Fennow.Game.Services.Analytics;
using Fennow.Game.Services.Analytics.Events;
using Fennow.Game.UI.Framework.Popups;
using Fennow.Game.UI.Framework.TopBarLocks;
using Fennow.Game.UI.Framework.Views;
using Fennow.Protocol.Backend.Inventory;

namespace Fennow.Game.Meta.Collection.DeckBuilding.CardDetails;

/// <summary>Shows a spell or a hireling in full, upgrades it, and leads on to its swap.</summary>
public abstract class CardDetailsPromptController : ScreenController<CardDetailsPromptView>
{
    /// <summary>In which the new level has the player's eyes to itself, before the level bar moves.</summary>
    private const float SecondsOfShine = 1;

    private readonly ICardModule cardModule = GameEngine.Module<ICardModule>();
    private readonly IProgressionModule progressionModule = GameEngine.Module<IProgressionModule>();
    private RaisedTopBar? topBar;

    /// <summary>An upgrade is paid for, but card and level bar do not both show it yet.</summary>
    private bool pendingProgression;

    protected abstract CardDefinition Card { get; }

    /// <summary>The level to show, where that is not the player's own.</summary>
    protected abstract SpellDefinition? SpellDef { get; }

    protected abstract bool DisplaySimplifiedInformation { get; }

    protected abstract AnalyticPageViewEvent PageView { get; }

    protected abstract string UpgradeQuestionTerm { get; }

    /// <summary>
    /// Extracted anew at each read, so it follows the card module. A method that needs the same
    /// values throughout keeps a local copy.
    /// </summary>
    private DeckBuildingCollectableVisualData Data => DeckBuildingCollectableVisualData.ExtractData(Card, SpellDef);

    /// <summary>There is nothing to do with a card that is not found yet.</summary>
    private bool IsSimplified => DisplaySimplifiedInformation || !Data.IsUnlocked;

    public override void OnReveal()
    {
        // A simplified prompt raises no top bar, so topBar stays null and later uses have to allow
        // for that.
        if (IsSimplified)
        {
            GreyOutTopBar();
            return;
        }

        GreyOutTopBar(EPlayerInfoDisplay.AllShard);
        HideTopBar(EPlayerInfoDisplay.AddGoldButton | EPlayerInfoDisplay.SettingsButton);
        topBar = RaisedTopBar.Above(Screen.Veil);
        PreviewExperience();
    }

    public override void OnHide()
    {
        // The celebration has to stop before CatchUp, or it could go on and apply the same upgrade
        // again.
        StopTasks();
        if (pendingProgression)
        {
            CatchUp();
        }
    }

    protected abstract void OpenSwap();

    protected override IEnumerator Initialize_Internal()
    {
        GameEngine.Module<IAnalyticsModule>().TrackEvent(PageView);
        Screen.EquipButtonClicked += Equip;
        Screen.UpgradeButtonClicked += AskToUpgrade;
        Screen.Show(Data, IsSimplified);
        Screen.SetButtonsEnabled(true);
        yield break;
    }

    protected override void OnBack() => CloseSelf();

    protected override void OnDestroy_Internal() => topBar?.Dispose();

    private void Equip()
    {
        OpenSwap();
        CloseSelf();
    }

    private void AskToUpgrade()
    {
        var data = Data;
        if (pendingProgression || data.UpgradePrice is not { } price)
        {
            return;
        }

        // With enough gold but too few copies, the alert names the gap: 15 owned of 20 needed
        // gives 5. When gold is short, the payment opens even if copies are missing too, since it
        // can lead to the shop.
        if (price.IsAffordable && !data.HasRequiredQuantityForUpgrade)
        {
            Screen.DisplayUpgradeAlert(data.Copies.Needed - data.Copies.Owned);
            return;
        }

        // The copies are captured before the purchase. By the time Received runs, the inventory
        // has been updated, and the bar has to drain from the old count.
        new Payment<LevelCardDto>(price, Card.CardId.Name, () => cardModule.UpgradeCard(Card.CardId))
        {
            QuestionTerm = UpgradeQuestionTerm,
            Goods = ("card", Card.CardName),
            Failure = EServerError.CardUpgradeError,
            ShortageConfirmed = GoToShopScreen,
            Received = _ => OnUpgraded(data.Copies),
        }.Ask();
    }

    private void GoToShopScreen()
    {
        ShopEntrance.Open(EShopSection.CoinSection);
        CloseSelf();
    }

    private void OnUpgraded(CardCopies copiesBefore)
    {
        pendingProgression = true;
        // The answer can arrive after the player has left the prompt. Then there is nobody to
        // celebrate for, but the card and the level bar still have to catch up.
        if (Exists && UIModule.IsViewRevealed(ScreenType))
        {
            StartTask(Celebrate(copiesBefore));
        }
        else
        {
            CatchUp();
        }
    }

    private IEnumerator Celebrate(CardCopies copiesBefore)
    {
        Screen.SetButtonsEnabled(false);
        yield return Screen.PlayUpgradeCardSequence(copiesBefore);
        // Only now does the card module take on the new level. Show must come after it, or Data
        // would still give the old one.
        cardModule.UpdateCard(Card);
        Screen.Show(Data, displaySimplePanel: false);
        // If the prompt is hidden during this wait, CatchUp calls UpdateCard a second time. That
        // does no harm to the level, since it is set to the one owned and not raised by one.
        yield return new WaitForSeconds(SecondsOfShine, IsRealTime: true);
        // No yield stands between clearing the flag and updating the experience, so OnHide cannot
        // step in and do it twice.
        pendingProgression = false;
        progressionModule.UpdateProgressionXp();
        Screen.SetButtonsEnabled(true);

        // The old preview stays until the bar has grown into it.
        yield return new WaitForSeconds(topBar?.View.LevelProgressBar.ProgressTime ?? 0, IsRealTime: true);
        PreviewExperience();
    }

    /// <summary>Lets the other screens show an upgrade whose celebration is cut short.</summary>
    private void CatchUp()
    {
        pendingProgression = false;
        cardModule.UpdateCard(Card);
        progressionModule.UpdateProgressionXp();
    }

    private void PreviewExperience()
    {
        var data = Data;
        // Goes by copies alone, whether or not the gold is there. With 300 XP, a reward of 50 and
        // 200 missing to the next player level, the bar previews 350 of 500. Without a reward for
        // the card's next level the preview is hidden.
        if (data.HasRequiredQuantityForUpgrade && GameEngine.Module<IGameBalancingModule>().GetCardRewardForLevel(data.Spell.Level + 1, Card.Rarity) is { } reward)
        {
            var xp = progressionModule.CurrentXP;
            topBar?.View.PreviewLevelXP(xp + reward.xpGained, xp + progressionModule.XPBeforeNextLevel);
        }
        else
        {
            topBar?.View.HidePreviewLevelXP();
        }
    }
}
