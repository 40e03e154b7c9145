/*
 * Supplies the shared details prompt with a spell, taken from the info record the prompt was
 * opened with. The base controller works through these overrides, and OpenSwap leads on to the
 * prompt that puts the same card into the deck.
 */
using Fennow.Game.Match.Spells;
using Fennow.Game.Meta.Collection.Cards;
using Fennow.Game.Services.Analytics.Events;
using Fennow.Game.UI.Framework.Screens;

namespace Fennow.Game.Meta.Collection.DeckBuilding.CardDetails;

/// <summary>The details of a spell.</summary>
public sealed class DeckBuildingSpellDetailsPromptController : CardDetailsPromptController
{
    protected override CardDefinition Card => Asked.Spell;

    protected override SpellDefinition? SpellDef => Asked.SpellDef;

    protected override bool DisplaySimplifiedInformation => Asked.DisplaySimplifiedInformation;

    protected override AnalyticPageViewEvent PageView => new("PV_Spells_Info", new Dictionary<string, string> { ["Spell"] = Card.CardName });

    protected override string UpgradeQuestionTerm => "Screens/PopupPrompt/titleUpgradeCard";

    private DeckBuildingSpellDetailsPromptControllerInfo Asked => Info<DeckBuildingSpellDetailsPromptControllerInfo>();

    /// <summary>
    /// Passes the card alone, so a level given through SpellDef does not carry over.
    /// </summary>
    protected override void OpenSwap() =>
        UIModule.ShowView(EScreen.DeckBuildingSpellSwapPrompt, EViewLayer.Prompt, new DeckBuildingSpellSwapPromptControllerInfo(Card));
}
