using System.Collections;

namespace Fennow.Game.Match.Spells.Effects.Movement;

/// <inheritdoc cref="PushFromCasterEffectData"/>
public sealed class PushFromCasterEffect : SlideEffect<PushFromCasterEffectData>
{
    protected override IEnumerator Play(PushFromCasterEffectData data, SpellEffectArgs args)
    {
        if (TileOf(args.Target.EntityId) is { } from && TileOf(args.Caster) is { } behind)
        {
            var line = Grid.Pathfinder.GetOppositeLinePathToTile(behind, from, data.NumberOfTilesAway, args.Target.EntityId);
            yield return Slide(args.Target, line, minPathLength: 2, data.PullVfxId);
        }
    }
}
