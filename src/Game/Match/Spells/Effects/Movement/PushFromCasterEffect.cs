using System.Collections;

namespace Fennow.Game.Match.Spells.Effects.Movement;

/// <inheritdoc cref="PushFromCasterEffectData"/>
public sealed class PushFromCasterEffect : SlideEffect<PushFromCasterEffectData>
{
    protected override IEnumerator Play(PushFromCasterEffectData data, SpellEffectArgs args)
    {
        if (TileOf(args.Target.EntityId) is { } from && TileOf(args.Caster) is { } behind)
        {
            yield return Slide(args.Target, data.FindLine(behind, from, args.Target.EntityId), minPathLength: 2, data.PullVfxId);
        }
    }
}
