/*
 * Moves the caster, not the unit aimed at, through the board's teleport system. Play yields what
 * Teleport returns, leaving the coroutine's runner to see the move through before the effect ends.
 */
using System.Collections;
using Fennow.Game.Match.Board.Systems;

namespace Fennow.Game.Match.Spells.Effects.Movement;

/// <summary>Takes the caster to the aimed tile at once.</summary>
public sealed class TeleportEntityEffectData : SpellEffectData<TeleportEntityEffect>
{
    public bool TriggerOnTileEnter { get; init; } = true;
}

public sealed class TeleportEntityEffect : TimedSpellEffect<TeleportEntityEffectData>
{
    protected override IEnumerator Play(TeleportEntityEffectData data, SpellEffectArgs args)
    {
        yield return GamePlayEngine.Module<IBoardModule>().BoardSystem<TeleportEntityBoardSystem>()
            .Teleport(args.Caster, args.Target.TileTargeted, data.TriggerOnTileEnter);
    }
}
