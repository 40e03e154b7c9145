/*
 * Supplies the shared card prompt with a hireling, taken from the info with which the prompt was
 * opened. Upgrade, celebration and top bar are all left to the base class; what differs here is
 * the page view, the upgrade question and the swap prompt.
 */
using Fennow.Game.Match.Spells;
using Fennow.Game.Meta.Collection.Cards;
using Fennow.Game.Services.Analytics.Events;
using Fennow.Game.UI.Framework.Screens;

namespace Fennow.Game.Meta.Collection.DeckBuilding.CardDetails;

/// <summary>The details of a hireling.</summary>
public sealed class DeckBuildingHirelingDetailsPromptController : CardDetailsPromptController
{
    protected override CardDefinition Card => Asked.Hireling;

    /// <summary>
    /// Null stands for the player's own level.
    /// </summary>
    protected override SpellDefinition? SpellDef => Asked.SpellDef;

    protected override bool DisplaySimplifiedInformation => Asked.DisplaySimplifiedInformation;

    protected override AnalyticPageViewEvent PageView => new("PV_Hirelings_Info", new Dictionary<string, string> { ["Hireling"] = Card.CardName });

    protected override string UpgradeQuestionTerm => "Screens/PopupPrompt/titleUpgradeHireling";

    private DeckBuildingHirelingDetailsPromptControllerInfo Asked => Info<DeckBuildingHirelingDetailsPromptControllerInfo>();

    /// <summary>
    /// The base class closes this prompt straight after, so the swap prompt gets the card handed
    /// over.
    /// </summary>
    protected override void OpenSwap() =>
        UIModule.ShowView(EScreen.DeckBuildingHirelingSwapPrompt, EViewLayer.Prompt, new DeckBuildingHirelingSwapPromptControllerInfo(Card));
}
