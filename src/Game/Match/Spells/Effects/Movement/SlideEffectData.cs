using System.Collections;
using System.Numerics;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Board.Systems;
using Fennow.Game.Presentation.Effects;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Spells.Effects.Movement;

/// <summary>An effect that slides its target along a line.</summary>
public interface ISlideEffectData : IFallibleEffect
{
    /// <summary>Is seen on the target meanwhile.</summary>
    VfxId SlideVfx { get; }

    /// <summary>A line with fewer tiles moves nothing.</summary>
    int MinPathLength { get; }

    /// <summary>The line from the target's tile on, whatever stands in the way. Both pieces are on the board.</summary>
    TilePath FindLine(EntityId casterId, SpellTarget target);
}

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

/// <summary>Turns the target's back to where the push comes from, and slides it.</summary>
public abstract class SlideEffect<TData> : TimedSpellEffect<TData>
    where TData : BaseSpellEffectData, ISlideEffectData
{
    private static readonly VfxArguments inFront = new() { PositionOffset = Vector3.UnitZ };

    protected sealed override IEnumerator Play(TData data, SpellEffectArgs args)
    {
        var (tileTargeted, target) = args.Target;
        if (TileOf(target) is not { } tile || TileOf(args.Caster) is null)
        {
            yield break;
        }

        var visual = VisualOf(target);
        var here = Grid.IndexToWorld(tile);
        var away = here - Grid.IndexToWorld(tileTargeted);
        if (away != Vector3.Zero)
        {
            visual?.SetLookAtTarget(here + away, isInstant: true);
        }

        var line = data.FindLine(args.Caster, args.Target);
        var vfx = visual is null || data.SlideVfx == VfxId.Invalid ? null : Vfx.SpawnVfx(visual.Object, data.SlideVfx, inFront);
        yield return GamePlayEngine.Module<IBoardModule>().BoardSystem<ShoveEntityBoardSystem>().Shove(target, line, data.MinPathLength);
        vfx?.Dispose(isInstant: false);
    }
}
