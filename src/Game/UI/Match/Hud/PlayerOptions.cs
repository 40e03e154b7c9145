using Fennow.Game.Core.Modules;
using Fennow.Game.Definitions;
using Fennow.Game.Match;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Hirelings;
using Fennow.Game.Match.Entities.Players;
using Fennow.Game.Match.Flow.Actions;
using Fennow.Game.Match.Flow.Clock;
using Fennow.Game.Match.Flow.Deck;
using Fennow.Game.Match.Spells;
using Fennow.Game.Match.Spells.Abilities;
using Fennow.Game.Match.Status;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.UI.Match.Hud;

/// <summary>What the local player could do now, and why not. It asks the rules and keeps nothing.</summary>
internal sealed class PlayerOptions
{
    private readonly IEntityModule entities = GamePlayEngine.Module<IEntityModule>();
    private readonly ISpellModule spells = GamePlayEngine.Module<ISpellModule>();
    private readonly IInGameDeckModule deck = GamePlayEngine.Module<IInGameDeckModule>();
    private readonly IInGameHirelingsModule hirelings = GamePlayEngine.Module<IInGameHirelingsModule>();
    private readonly IInGameAbilityModule abilities = GamePlayEngine.Module<IInGameAbilityModule>();
    private readonly IGameActionModule actions = GamePlayEngine.Module<IGameActionModule>();

    public HumanController Controller { get; } = GamePlayEngine.Module<IPlayerModule>().LocalController;

    public IPlayerInfo Player { get; } = GamePlayEngine.Module<IPlayerModule>().GetLocalPlayerInfo();

    /// <summary>Whether a press still counts: it does not once the player has ended the turn, or time has run out.</summary>
    public bool IsTurnOpen => Controller.Hud.IsTurnOpen;

    public Entity Hero => entities.GetPlayerHero(Player.PlayerId);

    /// <summary>Invalid for a hero without an active ability.</summary>
    public SpellId AbilitySpell => abilities.GetActivatedSpell(Player.PlayerId);

    public EUserActionError AbilityRefusal => abilities.CanActivateAbility(Player.PlayerId);

    /// <summary>Whether anybody could still do something, of use or not, or has the mana for a card.</summary>
    public bool HasActionRemaining =>
        deck.ActiveCards.Any(card => spells.CanCastSpell(CostOf(card.spellId)) == EUserActionError.None)
        || AbilityRefusal == EUserActionError.None
        || Player.Minions.Any(summons => SummonRefusal(summons) == EUserActionError.None)
        || entities.GetEntitiesForOwner(Player.PlayerId).Exists(unit => unit.IsUnit && CanMoveOrHit(unit));

    public static SpellDefinition SpellOf(SpellId spellId) => GameEngine.Module<IDatabasesModule>().Spells[spellId];

    public EUserActionError CardRefusal(SpellId spellId) => deck.CanPlayCard(Player.PlayerId, spellId);

    /// <summary>Why a card or the ability would not do now what it is for, if so. It may be used all the same.</summary>
    public EShortfall WasteOf(SpellId spellId) => spells.FindWaste(spellId, Hero.Id);

    /// <summary>For how many of the player's turns a forgotten card stays away.</summary>
    public int TurnsUntilUnlocked(SpellId spellId) => deck.ActiveCards.FirstOrDefault(card => card.spellId == spellId) is { } card
        ? GamePlayEngine.Module<IClockModule>().TurnsUntil(card.unlockTurn, Player.PlayerId)
        : 0;

    /// <summary>The name of the status that keeps the hero from something; none when no status does.</summary>
    public string? StatusAgainst(EStatusRestriction restriction) =>
        GamePlayEngine.Module<IStatusModule>().GetStatuses(Hero.Id).FirstOrDefault(status => status.HasRestriction(restriction)) is { } status
            ? GameEngine.Platform.Texts[status.Data.Title]
            : null;

    /// <summary>Whether a card or the ability needs somebody to aim at, and nobody is in range.</summary>
    public bool LacksTarget(SpellId spellId) => SpellOf(spellId).IfTargetsValidate && !HasTarget(Hero, spellId);

    /// <summary>The term that tells why nobody can be aimed at; none if somebody can.</summary>
    public string? TargetRefusal(SpellId spellId) =>
        !LacksTarget(spellId) ? null
        : HasHiddenTarget(spellId) ? UnitAlert.OutOfSight
        : Refusals.NoTargetInRange;

    public SpellCostInfo CostOf(SpellId spellId) => new(Hero.Id, SpellOf(spellId));

    public EUserActionError SummonRefusal(SpellId summons) => hirelings.CanSummonHireling(Player.PlayerId, summons);

    /// <summary><see cref="Entity.None"/> while it is not on the board.</summary>
    public Entity HirelingOf(SpellId summons) => hirelings.FindHireling(Player.PlayerId, hirelings.GetSummonedHireling(summons));

    /// <summary>The action of the unit that the player is choosing just now, if any. A summons and the ability count as the hero's attack.</summary>
    public EPlayerActionType ActionInUse(Entity unit)
    {
        if (Controller.AimedSpell.IsValid)
        {
            return unit.Type == EEntityType.Hero ? spells.GetSpellActionCost(Controller.AimedSpell) : EPlayerActionType.None;
        }

        return Controller.SelectedEntity != unit.Id ? EPlayerActionType.None
            : Controller.CurrentSelectionState == EDisplayState.Movement ? EPlayerActionType.Move
            : EPlayerActionType.Combat;
    }

    private bool CanMoveOrHit(Entity unit) => HasMove(unit) || (new UnitOrders(unit).CanCombat && HasTarget(unit, entities.GetEntityBasicAttack(unit.Id, isRanged: true)));

    private bool HasMove(Entity unit) => actions.CanDoAction(unit.Id, EPlayerActionType.Move)
        && (unit.Type == EEntityType.Hireling || !GamePlayEngine.Module<IStatusModule>().HasRestriction(unit.Id, EStatusRestriction.NoMove));

    private bool HasHiddenTarget(SpellId spellId)
    {
        var reach = spells.GetSpellArea(SpellOf(spellId).CastPattern, needLineOfSight: false, GamePlayEngine.Module<IGridModule>().GetEntityTile(Hero.Id), Hero.Id);
        return spells.GetSpellTargets(spellId, reach, Hero.Id).Count > 0;
    }

    private bool HasTarget(Entity caster, SpellId spellId) =>
        spells.GetAvailableTargetsFromTile(spellId, GamePlayEngine.Module<IGridModule>().GetEntityTile(caster.Id), caster.Id, static _ => true).Count > 0;
}
