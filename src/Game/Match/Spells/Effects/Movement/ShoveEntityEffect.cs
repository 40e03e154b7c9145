using System.Collections;

namespace Fennow.Game.Match.Spells.Effects.Movement;

/// <inheritdoc cref="ShoveEntityEffectData"/>
public sealed class ShoveEntityEffect : SlideEffect<ShoveEntityEffectData>
{
    protected override IEnumerator Play(ShoveEntityEffectData data, SpellEffectArgs args)
    {
        var (destination, target) = args.Target;
        if (TileOf(target) is { } from)
        {
            yield return Slide(args.Target, Grid.Pathfinder.GetLinePathToTile(from, destination, target), minPathLength: 2, data.ShoveVfxId);
        }
    }
}
