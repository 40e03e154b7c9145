using Fennow.Game.Match.Board;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Spells.Effects.Movement;

/// <summary>Pushes the target away from the caster.</summary>
public sealed class PushFromCasterEffectData : SpellEffectData<PushFromCasterEffect>, ISlideEffectData
{
    public VfxId PullVfxId { get; init; } = VfxId.Invalid;

    public int NumberOfTilesAway { get; init; }

    public TilePath FindLine(int casterTile, int targetTile, EntityId target) =>
        GamePlayEngine.Module<IGridModule>().Pathfinder.GetOppositeLinePathToTile(casterTile, targetTile, NumberOfTilesAway, target);
}
