using System.Collections;
using System.Numerics;
using Fennow.Game.Match.Board.Systems;
using Fennow.Game.Presentation.Effects;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Spells.Effects.Movement;

/// <summary>What pull, push and shove have in common: the target slides along a line, with a visual effect on it.</summary>
public abstract class SlideEffect<TData> : TimedSpellEffect<TData>
    where TData : BaseSpellEffectData
{
    private static readonly VfxArguments InFront = new() { PositionOffset = Vector3.UnitZ };

    /// <param name="line">Begins on the target's tile.</param>
    /// <param name="minPathLength">A line with fewer tiles moves nothing.</param>
    protected static IEnumerator Slide(SpellTarget target, TilePath line, int minPathLength, VfxId vfxId)
    {
        var visual = VisualOf(target.EntityId);
        var here = Grid.IndexToWorld(Grid.GetEntityTile(target.EntityId));
        var away = here - Grid.IndexToWorld(target.TileTargeted);
        if (away != Vector3.Zero)
        {
            visual?.SetLookAtTarget(here + away, isInstant: true);
        }

        var vfx = visual is null || vfxId == VfxId.Invalid ? null : Vfx.SpawnVfx(visual.Object, vfxId, InFront);
        yield return GamePlayEngine.Module<IBoardModule>().BoardSystem<ShoveEntityBoardSystem>().Shove(target.EntityId, line, minPathLength);
        vfx?.Dispose(isInstant: false);
    }
}
