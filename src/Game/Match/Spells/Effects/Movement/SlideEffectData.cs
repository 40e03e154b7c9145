using Fennow.Game.Match.Board;
using Fennow.Game.Match.Board.Systems;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Spells.Effects.Movement;

/// <summary>What pull, push and shove have in common: the target slides along a line, as far as nothing holds it.</summary>
public abstract class SlideEffectData<THandler> : SpellEffectData<THandler>, ISlideEffectData
    where THandler : BaseSpellEffect, new()
{
    public abstract VfxId SlideVfx { get; }

    public virtual int MinPathLength => 2;

    protected static IGridModule Grid => GamePlayEngine.Module<IGridModule>();

    public abstract TilePath FindLine(EntityId casterId, SpellTarget target);

    public EShortfall FindShortfall(EntityId casterId, SpellTarget target, IReadOnlyList<SpellTarget> allTargets)
    {
        var line = FindLine(casterId, target);
        return GamePlayEngine.Module<IBoardModule>().BoardSystem<ShoveEntityBoardSystem>().RouteOf(target.EntityId, line, MinPathLength).Length > 1 ? EShortfall.None
            : line.Length < MinPathLength || !Grid.IsFreeFor(line[1], target.EntityId) ? EShortfall.NoRoom
            : EShortfall.HeldBack;
    }
}
