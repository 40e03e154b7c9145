using Fennow.Game.Match.Board;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Spells.Effects.Movement;

/// <summary>Pulls the target to the caster.</summary>
public sealed class PullToCasterEffectData : SpellEffectData<PullToCasterEffect>, ISlideEffectData
{
    public VfxId PullVfxId { get; init; } = VfxId.Invalid;

    public TilePath FindLine(int casterTile, int targetTile, EntityId target) =>
        GamePlayEngine.Module<IGridModule>().Pathfinder.GetLinePathToTile(targetTile, casterTile, target);
}
