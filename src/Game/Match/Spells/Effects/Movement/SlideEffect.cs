/*
 * Plays the slide that the effect data describes: it turns the target, asks the data for a line
 * and leaves the move to ShoveEntityBoardSystem.
 */
using System.Collections;
using System.Numerics;
using Fennow.Game.Match.Board.Systems;
using Fennow.Game.Presentation.Effects;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Spells.Effects.Movement;

/// <summary>Turns the target's back to where the push comes from, and slides it.</summary>
public abstract class SlideEffect<TData> : TimedSpellEffect<TData>
    where TData : BaseSpellEffectData, ISlideEffectData
{
    private static readonly VfxArguments InFront = new() { PositionOffset = Vector3.UnitZ };

    protected sealed override IEnumerator Play(TData data, SpellEffectArgs args)
    {
        var (tileTargeted, target) = args.Target;
        // FindLine needs both pieces on the board, so the effect ends here if either has no tile.
        if (TileOf(target) is not { } tile || TileOf(args.Caster) is null)
        {
            yield break;
        }

        var visual = VisualOf(target);
        var here = Grid.IndexToWorld(tile);
        var away = here - Grid.IndexToWorld(tileTargeted);
        // A target standing on the aimed tile gives a zero vector, hence no direction to turn to,
        // and keeps its facing.
        if (away != Vector3.Zero)
        {
            visual?.SetLookAtTarget(here + away, isInstant: true);
        }

        var line = data.FindLine(args.Caster, args.Target);
        var vfx = visual is null || data.SlideVfx == VfxId.Invalid ? null : Vfx.SpawnVfx(visual.Object, data.SlideVfx, InFront);
        // Yielded before the visual effect is disposed of, so that it shows during the slide.
        yield return GamePlayEngine.Module<IBoardModule>().BoardSystem<ShoveEntityBoardSystem>().Shove(target, line, data.MinPathLength);
        vfx?.Dispose(isInstant: false);
    }
}
