using Fennow.Game.Match.Board;
using Fennow.Game.Match.Entities;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Spells.Targeting;

/// <summary>A way to hit a piece: where the caster would stand, and at which tile it would aim.</summary>
public sealed record PathfindingTarget(int OriginTile, int TargetedTile, EntityId AttackedEntity)
{
    public override string ToString()
    {
        var grid = GamePlayEngine.Module<IGridModule>();
        var target = GamePlayEngine.Module<IEntityModule>().GetEntity(AttackedEntity).DefinitionId;
        return $"target = {target} aiming = {TargetedTile}({grid.IndexToGrid(TargetedTile)}) from = {OriginTile}({grid.IndexToGrid(OriginTile)})";
    }
}
