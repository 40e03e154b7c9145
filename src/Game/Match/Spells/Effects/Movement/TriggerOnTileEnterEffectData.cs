/*
 * Runs the tile-enter reactions for the caster without moving it, reporting a walk whose last step
 * ends on its present tile. Nothing is yielded if the caster has no tile or OnTileEnter returns
 * null.
 */
using System.Collections;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Entities.Systems;

namespace Fennow.Game.Match.Spells.Effects.Movement;

/// <summary>Lets the caster's tile act on it as if it had just stepped there.</summary>
public sealed class TriggerOnTileEnterEffectData : SpellEffectData<TriggerOnTileEnterEffect>;

public sealed class TriggerOnTileEnterEffect : TimedSpellEffect<TriggerOnTileEnterEffectData>
{
    protected override IEnumerator Play(TriggerOnTileEnterEffectData data, SpellEffectArgs args)
    {
        if (TileOf(args.Caster) is { } tile
            && Entities.EntitySystem<OnTileEnterEntitySystem>().OnTileEnter(args.Caster, tile, isLastMove: true, EMovementType.WALK) is { } reactions)
        {
            yield return reactions;
        }
    }
}
