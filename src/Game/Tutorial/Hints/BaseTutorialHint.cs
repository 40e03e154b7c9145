using System.Text.Json.Serialization;
using Fennow.Engine.Localisation;
using Fennow.Game.Core.Modules;
using Fennow.Game.Definitions;
using Fennow.Game.Match;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Players;
using Fennow.Game.Match.Flow.Deck;
using Fennow.Game.Match.Spells;
using Fennow.Game.Services.Analytics;
using Fennow.Game.Services.Analytics.Events;
using Fennow.Protocol.Identifiers;
using static Fennow.Game.Services.Analytics.Events.AnalyticTutorialEvent;

namespace Fennow.Game.Tutorial.Hints;

/// <summary>A few words for one situation of a training battle, and the count of turns until they may be shown again.</summary>
[JsonDerivedType(typeof(AttackTutorialHint), "Attack")]
[JsonDerivedType(typeof(CastSpellTutorialHint), "CastSpell")]
[JsonDerivedType(typeof(EndTurnTutorialHint), "EndTurn")]
[JsonDerivedType(typeof(GuardZoneTutorialHint), "GuardZone")]
[JsonDerivedType(typeof(MovementTutorialHint), "Movement")]
[JsonDerivedType(typeof(PortalRushTutorialHint), "PortalRush")]
[JsonDerivedType(typeof(SummonMinionsTutorialHint), "SummonMinions")]
[JsonDerivedType(typeof(SunMoonFragmentTutorialHint), "SunMoonFragment")]
[JsonDerivedType(typeof(TimeOfDayTutorialHint), "TimeOfDay")]
public abstract class BaseTutorialHint
{
    /// <summary>The answer of a hint that has nothing to say.</summary>
    public const int DoesNotApply = int.MaxValue;

    [Term]
    public required string Title { get; init; }

    [Term]
    public required string Description { get; init; }

    /// <summary>The smaller wins.</summary>
    public int Priority { get; init; }

    /// <summary>In turns of either side; a match begins with it.</summary>
    public int Cooldown { get; init; }

    /// <summary>Whether the cooldown begins again once it was shown.</summary>
    public bool MultipleDisplayInGame { get; init; }

    /// <summary>Whether it tells the player what to do now, and so nothing in the opponent's turn.</summary>
    public bool IsForOwnTurn => ShowsOn == ETutorialHintEvent.WaitingForAction;

    protected int CurrentCooldown { get; set; }

    protected abstract ETutorialHintEvent ShowsOn { get; }

    /// <summary>Is tracked whenever it applies, shown or not.</summary>
    protected abstract ETutorialStepAnalytic? Analytic { get; }

    protected static PlayerId LocalPlayer => GamePlayEngine.Module<IPlayerModule>().LocalPlayerId;

    protected static Entity LocalHero => GamePlayEngine.Module<IEntityModule>().GetPlayerHero(LocalPlayer);

    public void ResetCooldown() => CurrentCooldown = Cooldown;

    /// <summary>A turn has ended.</summary>
    public virtual void UpdateCooldown() => CurrentCooldown--;

    /// <returns>Its priority when it wants to be shown, else <see cref="DoesNotApply"/>.</returns>
    public virtual int OnEventHintEvent(ETutorialHintEvent hintEvent)
    {
        if (hintEvent != ShowsOn || CurrentCooldown > 0 || !Applies())
        {
            return DoesNotApply;
        }

        if (Analytic is { } step)
        {
            GameEngine.Module<IAnalyticsModule>().TrackEvent(new AnalyticTutorialEvent(step));
        }

        return Priority;
    }

    public void OnHintDisplayed() => CurrentCooldown = MultipleDisplayInGame ? Cooldown : 0;

    protected virtual bool Applies() => true;

    protected static bool CanCastAnyCard() => GamePlayEngine.Module<IInGameDeckModule>().ActiveCards.Any(static card =>
        GamePlayEngine.Module<ISpellModule>().CanCastSpell(new SpellCostInfo(LocalHero.Id, GameEngine.Module<IDatabasesModule>().Spells[card.spellId]))
        == EUserActionError.None);
}
