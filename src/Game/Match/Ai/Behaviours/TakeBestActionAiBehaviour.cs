using Fennow.Game.Core.Collections;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Hirelings;
using Fennow.Game.Match.Flow.Clock;
using Fennow.Game.Match.Flow.Mana;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Ai.Behaviours;

/// <summary>
/// Of all that the unit could do it does what brings most: a blow, a move to strike one, its ability, a card or a hireling. All worths
/// are in the points of <see cref="AiWorth"/>.
/// </summary>
public sealed class TakeBestActionAiBehaviour : AiBehaviour
{
    /// <summary>The score of what ends the match: nothing comes before it.</summary>
    public required float CanKillHeroScore { get; init; }

    protected override string Title => "AI BEST ACTION behaviour";

    /// <summary>What there is to do is only found once, for the score.</summary>
    public override bool EvaluateCanExecuteBehavior(AiUnit unit) => true;

    public override float EvaluateScore(AiUnit unit)
    {
        var options = FindOptions(unit);
        unit.Blackboard.CanAttackHero = options.Exists(static option => option.IsAttack);
        var best = options.GroupBy(static option => option.Worth).MaxBy(static group => group.Key);
        unit.Blackboard.BestActions = [.. best?.Select(static option => option.Info) ?? []];
        return best is null ? NoScore : best.First().Wins ? CanKillHeroScore : BaseScore;
    }

    /// <summary>Chance picks one of several that are equally good.</summary>
    public override AiBehaviorInfo? GetBehaviourInfo(AiUnit unit) => unit.Blackboard.BestActions.Draw();

    /// <summary>One that a shield takes whole still brings a little: it uses the shield up.</summary>
    private static IEnumerable<Option> FindBlows(AiUnit unit) => unit.Orders.TargetsFrom(unit.Tile)
        .Select(target => unit.Orders.BlowFrom(unit.Tile, target.Id))
        .Select(blow => Cast(unit, EBehaviourType.BasicAttack, blow.Spell, blow.AttackedTiles![0]))
        .Select(static blow => blow with { Worth = blow.Worth + 1 });

    /// <summary>
    /// To strike whom it cannot from where it stands, it goes where it is in least danger. A hero on the enemy's portal stays, and
    /// only one that is in deadly danger everywhere goes into it, unless it ends the match.
    /// </summary>
    private static IEnumerable<Option> FindApproaches(AiUnit unit)
    {
        if (!unit.Orders.CanMove || (unit.IsHero && unit.Tile == unit.OpponentPortalTile))
        {
            return [];
        }

        var isCornered = unit.Orders.Destinations.All(unit.IsDeadly);
        var inReach = unit.Orders.TargetsFrom(unit.Tile).ConvertAll(static target => target.Id);
        return unit.Orders.Destinations.Where(unit.PortalRace.MayGoTo)
            .SelectMany(tile => unit.Orders.TargetsFrom(tile), static (tile, target) => (Tile: tile, target.Id))
            .Where(approach => !inReach.Contains(approach.Id))
            .GroupBy(static approach => approach.Id, static approach => approach.Tile)
            .Select(target =>
            {
                var tile = target.MinBy(unit.DangerOn);
                var blow = unit.Orders.BlowFrom(tile, target.Key);
                return new Option(
                    Worth.Of(unit, blow.Spell, blow.AttackedTiles![0]),
                    AiBehaviorInfo.Move(unit.Id, unit.Orders.PathThrough([tile]))! with { SpellToCast = blow.Spell });
            })
            .Where(option => isCornered || option.Wins || !unit.IsDeadly(option.Info.TargetTile));
    }

    private static Option Cast(AiUnit unit, EBehaviourType type, SpellId spell, int tile) =>
        new(Worth.Of(unit, spell, tile), new(type, unit.Id, tile, spell));

    private List<Option> FindOptions(AiUnit unit)
    {
        IEnumerable<Option> strikes = unit.Orders.CanCombat ? [.. FindBlows(unit), .. FindApproaches(unit)] : [];
        return [.. strikes.Concat(FindAbility(unit)).Concat(FindSummons(unit)).Concat(FindCards(unit)).Where(static option => option.Worth > 0)];
    }

    private IEnumerable<Option> FindAbility(AiUnit unit) => unit.Ability is { } ability ? FindCasts(unit, EBehaviourType.Ability, ability) : [];

    /// <summary>
    /// As near to the enemy hero as the hireling has to be to strike: who strikes from afar would be struck down asleep, any other has to
    /// be got past. It is worth less with each turn, as a match would not end in which one side summons what the other strikes down.
    /// </summary>
    private IEnumerable<Option> FindSummons(AiUnit unit)
    {
        var (hirelings, clock) = (GamePlayEngine.Module<IInGameHirelingsModule>(), GamePlayEngine.Module<IClockModule>());
        return
            from spell in unit.AvailableSummonSpells
            let card = AiUnit.DefinitionOf(spell)
            let reach = hirelings.GetHirelingInfo(card, card.Level, clock.CurrentCycle)[ECharacterInfoType.Range]
            from tile in unit.GetPossibleTile(spell)
            let steps = AiUtil.StepsBetween(tile, unit.EnemyHero?.Origin ?? tile)
            select new Option(Worth.Summons - clock.BegunTurn - Math.Abs(steps - reach), new(EBehaviourType.Summon, unit.Id, tile, spell));
    }

    /// <summary>A trap waits until the hero has moved, as the enemies' ways lead to where it then stands.</summary>
    private IEnumerable<Option> FindCards(AiUnit unit)
    {
        var mana = GamePlayEngine.Module<IManaModule>();
        var price = mana.ManaOf(unit.Owner) + Worth.TurnMana > mana.TotalMana ? Worth.SpareMana : Worth.Mana;
        return unit.CastableSpells.Where(card => !(AiUnit.IsTrap(card) && unit.Orders.CanMove))
            .SelectMany(card => FindCasts(unit, EBehaviourType.CastSpell, card)
                .Select(option => option with { Worth = option.Worth - (price * AiUnit.DefinitionOf(card).Cost.CostQuantity) }));
    }

    private IEnumerable<Option> FindCasts(AiUnit unit, EBehaviourType type, SpellId spell) => AiUnit.IsTrap(spell)
        ? [new(Worth.Trap, new(type, unit.Id, unit.AimTrap(spell), spell))]
        : unit.GetPossibleTile(spell).Distinct().Select(tile => Cast(unit, type, spell, tile));

    private sealed record Option(float Worth, AiBehaviorInfo Info)
    {
        /// <summary>Whatever it costs besides.</summary>
        public bool Wins => Worth >= AiWorth.Victory / 2;

        public bool IsAttack => Info.BehaviourType is EBehaviourType.BasicAttack or EBehaviourType.Move;
    }
}
