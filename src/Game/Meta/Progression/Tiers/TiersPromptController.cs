/*
 * Fills the tier ladder once at initialisation and opens the details of a card that is pressed on
 * it. The two Describe methods turn a tier's balancing data, its cached definition and its cards
 * into display data, from which the view builds a slot. The promotion flag of the account module
 * is read while the tiers are described and cleared afterwards, so the order of steps in
 * Initialize_Internal matters.
 */
using System.Collections;
using Fennow.Game.Backend.Account;
using Fennow.Game.Core.Modules;
using Fennow.Game.Core.Vocabulary;
using Fennow.Game.Definitions;
using Fennow.Game.Definitions.Balancing;
using Fennow.Game.Meta.Collection.Cards;
using Fennow.Game.Meta.Collection.DeckBuilding;
using Fennow.Game.Meta.Collection.Widgets;
using Fennow.Game.Services.Analytics;
using Fennow.Game.Services.Analytics.Events;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Framework.Views;
using Fennow.Protocol.Backend.Balancing;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Meta.Progression.Tiers;

/// <summary>The ladder of tiers with the cards that each brings. After a promotion it marks the new tier, once.</summary>
public sealed class TiersPromptController : ScreenController<TiersPromptView>
{
    private readonly IAccountModule accountModule = GameEngine.Module<IAccountModule>();
    private readonly ICardModule cardModule = GameEngine.Module<ICardModule>();
    private readonly ITierCache tiers = GameEngine.Module<IDatabasesModule>().Tier;

    public override void OnReveal() => HideTopBar();

    protected override IEnumerator Initialize_Internal()
    {
        GameEngine.Module<IAnalyticsModule>().TrackEvent(new AnalyticPageViewEvent("PV_Tiers"));
        Screen.CardClicked += ShowCard;
        // Highest tier first, since the view adds each slot below the ones before it.
        foreach (var tier in GameEngine.Module<IGameBalancingModule>().AllTiers().OrderByDescending(static tier => tier.tier))
        {
            Screen.AddTierSlot(Describe(tier));
        }

        // Needs the slots to exist: the view looks this tier up by number to mark it and scroll to
        // it, and does neither when it finds none.
        Screen.SetCurrentTier(accountModule.CurrentTier, tiers[accountModule.CurrentTier].LowResIconId, accountModule.UserTrophies);
        // Cleared only after the loop, because Describe reads this flag; cleared earlier, a new
        // tier would come out as plainly Unlocked.
        accountModule.ResetAnimateTierPromptUnlocking();
        yield break;
    }

    protected override void OnBack()
    {
        UIModule.RevealHub();
        CloseSelf();
    }

    private static bool IsHireling(CardDefinition card) => card.SpellDefinition.SpellType == ESpellType.Minion;

    private TierPromptSlotVisualData Describe(MatchTierDto tier)
    {
        // With current tier 5, tier 6 is Locked and tier 4 is Unlocked; tier 5 itself is
        // NewlyUnlocked while the promotion flag is set, otherwise Unlocked.
        var state = tier.tier > accountModule.CurrentTier ? ETierSlotState.Locked
            : tier.tier == accountModule.CurrentTier && accountModule.AnimateTierPromptUnlocking ? ETierSlotState.NewlyUnlocked
            : ETierSlotState.Unlocked;
        var cards = cardModule.GetCardsForTier(tier.tier).Values.Select(card => Describe(card, isLocked: state == ETierSlotState.Locked));
        return new TierPromptSlotVisualData(tiers[tier.tier], tier.minTrophy, tier.maxTrophy, state, [.. cards]);
    }

    private TierCardItemVisualData Describe(CardDefinition card, bool isLocked)
    {
        var shown = CardVisualData.Of(card) with { IsLevelingUp = false };
        // A locked card hides its real rarity behind the undetermined entry.
        return new TierCardItemVisualData(
            card.CardId,
            IsHireling(card),
            isLocked ? shown with { IsLocked = true, RarityVisual = UIModule.VisualConfig.GetRarityEntry(ERarity.Undetermined) } : shown);
    }

    private void ShowCard(SpellGroupId cardId)
    {
        var card = cardModule[cardId];
        if (IsHireling(card))
        {
            var info = new DeckBuildingHirelingDetailsPromptControllerInfo(card, DisplaySimplifiedInformation: true);
            UIModule.ShowView(EScreen.DeckBuildingHirelingDetailsPrompt, EViewLayer.Prompt, info);
        }
        else
        {
            var info = new DeckBuildingSpellDetailsPromptControllerInfo(card, DisplaySimplifiedInformation: true);
            UIModule.ShowView(EScreen.DeckBuildingSpellDetailsPrompt, EViewLayer.Prompt, info);
        }
    }
}
