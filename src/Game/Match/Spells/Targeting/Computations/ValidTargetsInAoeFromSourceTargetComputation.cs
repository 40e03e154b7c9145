using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Spells.Targeting.Computations;

/// <summary>The pieces within the spell's range around the caster, wherever it was aimed.</summary>
internal sealed class ValidTargetsInAoeFromSourceTargetComputation : BaseTargetComputation
{
    protected override IEnumerable<SpellTarget> ComputeSpellTargets(SpellDefinition spell, int[] targetTiles, EntityId casterId) => Grid.IsOnBoard(casterId)
        ? from tile in GamePlayEngine.Module<ISpellModule>().GetSpellArea(spell.CastPattern, needLineOfSight: false, Grid.GetEntityTile(casterId), casterId)
          from id in GetAvailableTargetsInArea(spell.Validation, [tile], casterId)
          select new SpellTarget(tile, id)
        : [];
}
