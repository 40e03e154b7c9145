/*
 * Finds a cast that slides the enemy hero off this hero's own portal. GetBehaviourInfo does the
 * whole search: it leaves early where no cast is called for, gathers the ability and the cards,
 * and takes the first cast that can move the enemy and hits it. The check before it runs the same
 * search, so nothing is kept between the two calls.
 */
using Fennow.Game.Match.Entities.Players;
using Fennow.Game.Match.Spells;
using Fennow.Game.Match.Spells.Effects.Movement;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Ai.Behaviours;

/// <summary>Pushes or pulls the enemy hero off the portal on which it is about to win, unless a blow ends the match.</summary>
public sealed class ClearPortalAiBehaviour : AiBehaviour
{
    protected override string Title => "AI CLEAR PORTAL Behaviour";

    public override bool EvaluateCanExecuteBehavior(AiUnit unit) => GetBehaviourInfo(unit) is not null;

    public override AiBehaviorInfo? GetBehaviourInfo(AiUnit unit)
    {
        // The kill check stands last, so a blow is only looked for once the enemy is on the
        // portal.
        if (!unit.IsHero || unit.EnemyHero is not { } enemy || enemy.Origin != unit.OwnPortalTile || CanKill(unit, enemy.Unit.Id))
        {
            return null;
        }

        IEnumerable<(EBehaviourType Type, SpellId Spell)> casts = unit.CastableSpells.Select(static card => (EBehaviourType.CastSpell, card));
        if (unit.Ability is { } ability)
        {
            // In front of the cards, so the ability is taken whenever it works too.
            casts = casts.Prepend((EBehaviourType.Ability, ability));
        }

        return casts.Where(cast => Moves(unit, enemy, cast.Spell))
            .SelectMany(cast => unit.GetPossibleTile(cast.Spell), (cast, tile) => new AiBehaviorInfo(cast.Type, unit.Id, tile, cast.Spell))
            .FirstOrDefault(cast => Hits(enemy, cast));
    }

    private static bool CanKill(AiUnit unit, EntityId enemy) => unit.Orders.Attack(enemy, []) is { } blow && unit.Orders.WillKill(enemy, blow);

    private static bool Moves(AiUnit unit, UnitOrders enemy, SpellId spell) => AiUnit.DefinitionOf(spell).SpellEffects.OfType<ISlideEffectData>()
        .Any(slide => slide.FindShortfall(unit.Id, new SpellTarget(enemy.Origin, enemy.Unit.Id), []) == EShortfall.None);

    /// <summary>
    /// A tile on which the spell can be cast need not catch the enemy, so the spell's resulting
    /// targets decide.
    /// </summary>
    private static bool Hits(UnitOrders enemy, AiBehaviorInfo cast) =>
        GamePlayEngine.Module<ISpellModule>().GetSpellTargets(cast.SpellToCast, [cast.TargetTile], cast.EntityId).Exists(target => target.EntityId == enemy.Unit.Id);
}
