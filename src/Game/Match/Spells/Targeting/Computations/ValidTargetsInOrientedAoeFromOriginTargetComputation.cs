using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Spells.Targeting.Computations;

/// <summary>The pieces in a beam or a cone: the spell's area starts at the caster and points to the aimed tile.</summary>
internal sealed class ValidTargetsInOrientedAoeFromOriginTargetComputation : AreaTargetComputation
{
    public static int[] AreaInFront(SpellDefinition spell, int aimedTile, EntityId casterId) =>
        spell.AoePattern == GridPatternId.Invalid ? [aimedTile]
        : !Grid.IsOnBoard(casterId) ? []
        : Spells.GetSpellArea(spell.AoePattern, needLineOfSight: false, Grid.GetEntityTile(casterId), casterId, DirectionTo(aimedTile, casterId));

    protected override int[] AreaOf(SpellDefinition spell, int aimedTile, EntityId casterId) => AreaInFront(spell, aimedTile, casterId);
}
