/*
 * Pairs an effect without settings with its handler, which has the collectible module act as if
 * the caster had entered the aimed tile.
 */
using System.Collections;
using Fennow.Game.Match.Entities.Collectibles;

namespace Fennow.Game.Match.Spells.Effects.Board;

/// <summary>Lets the caster pick up what lies on the target's tile.</summary>
public sealed class PickupCollectablesEffectData : SpellEffectData<PickupCollectablesEffect>;

public sealed class PickupCollectablesEffect : TimedSpellEffect<PickupCollectablesEffectData>
{
    protected override IEnumerator Play(PickupCollectablesEffectData data, SpellEffectArgs args)
    {
        if (GamePlayEngine.Module<ICollectibleModule>().OnTileEnter(args.Caster, args.Target.TileTargeted) is { } pickUp)
        {
            // Yielding the routine makes the pick-up part of this timed effect.
            yield return pickUp;
        }
    }
}
