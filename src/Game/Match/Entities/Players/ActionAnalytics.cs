using Fennow.Game.Core.Lifecycle;
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Collection;
using Fennow.Game.Meta.Collection.Cards;
using Fennow.Game.Services.Analytics;
using Fennow.Game.Services.Analytics.Events;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;
using static Fennow.Game.Services.Analytics.Events.AnalyticTutorialEvent;

namespace Fennow.Game.Match.Entities.Players;

/// <summary>What the reports learn of the local player's actions. A match without a player's account, such as a sample, reports nothing.</summary>
internal static class ActionAnalytics
{
    private static IGuide? RunningGuide =>
        GameEngine.FindModule<IGuide>() is { } guide && guide.IsTutorialInProgress() ? guide : null;

    public static void Moved()
    {
        if (RunningGuide is not null)
        {
            Track(new AnalyticTutorialEvent(ETutorialStepAnalytic.Move));
        }
    }

    public static void ChoseAbility(SpellId spellId) => Track(new AnalyticHeroAbilityCastEvent(spellId));

    /// <summary>Only cards and summonses count.</summary>
    public static void Cast(SpellId spellId)
    {
        if (!IdMapping.ExistsSpellId(spellId)
            || GameEngine.FindModule<ICardModule>()?.Cards.GetValueOrDefault(spellId.Card()) is not { } card)
        {
            return;
        }

        var isSummons = card.SpellDefinition.SpellType == ESpellType.Minion;
        if (RunningGuide is null or { CurrentMainStep: >= ETutorialMainStep.StartCampaign })
        {
            Track(new AnalyticSpellCastEvent(card.CardName, card.Tier, card.SpellDefinition.Level, isSummons));
        }
        else if (isSummons)
        {
            Track(new AnalyticTutorialEvent(ETutorialStepAnalytic.SummonMinion));
        }
    }

    private static void Track(AnalyticEvent fact) => GameEngine.FindModule<IAnalyticsModule>()?.TrackEvent(fact);
}
