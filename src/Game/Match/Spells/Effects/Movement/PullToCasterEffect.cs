using System.Collections;

namespace Fennow.Game.Match.Spells.Effects.Movement;

/// <inheritdoc cref="PullToCasterEffectData"/>
public sealed class PullToCasterEffect : SlideEffect<PullToCasterEffectData>
{
    protected override IEnumerator Play(PullToCasterEffectData data, SpellEffectArgs args)
    {
        if (TileOf(args.Target.EntityId) is { } from && TileOf(args.Caster) is { } to)
        {
            // The line ends on the caster, so there has to be a tile between the two.
            yield return Slide(args.Target, data.FindLine(to, from, args.Target.EntityId), minPathLength: 3, data.PullVfxId);
        }
    }
}
