/*
 * Treats the caster as having entered the aimed tile, without moving it here, and plays whatever
 * routine the collectible module returns.
 */
using System.Collections;
using Fennow.Game.Match.Entities.Collectibles;

namespace Fennow.Game.Match.Spells.Effects.Board;

/// <inheritdoc cref="PickupCollectablesEffectData"/>
public sealed class PickupCollectablesEffect : TimedSpellEffect<PickupCollectablesEffectData>
{
    protected override IEnumerator Play(PickupCollectablesEffectData data, SpellEffectArgs args)
    {
        // Null means there is nothing to play, so the effect ends at once.
        if (GamePlayEngine.Module<ICollectibleModule>().OnTileEnter(args.Caster, args.Target.TileTargeted) is { } pickUp)
        {
            yield return pickUp;
        }
    }
}
