using Fennow.Game.Match.Entities;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Spells.Targeting.Computations;

/// <summary>Every valid piece of the board, wherever the spell was aimed.</summary>
internal sealed class AllValidTargetsOnBoardTargetComputation : BaseTargetComputation
{
    protected override IEnumerable<SpellTarget> ComputeSpellTargets(SpellDefinition spell, int[] targetTiles, EntityId casterId) =>
        from id in GamePlayEngine.Module<IEntityModule>().GetEntityIds(entity => spell.Validation.IsValid(casterId, entity.Id))
        where Grid.IsOnBoard(id)
        select new SpellTarget(Grid.GetEntityTile(id), id);
}
