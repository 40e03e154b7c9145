using Fennow.Game.Match.Board.Systems;

namespace Fennow.Game.Match.Spells.Effects.Movement;

/// <summary>Sends each target to the tile on which the other stood when the targets were found.</summary>
public sealed class SwapEntitiesPositionEffect : InstantSpellEffect<SwapEntitiesPositionEffectData>
{
    protected override void Apply(SwapEntitiesPositionEffectData data, SpellEffectArgs args)
    {
        foreach (var other in args.PossibleTargets.Where(target => target.EntityId != args.Target.EntityId).Take(1))
        {
            GamePlayEngine.Module<IBoardModule>().BoardSystem<TeleportEntityBoardSystem>()
                .Teleport(args.Target.EntityId, other.TileTargeted, triggerOnTileEnter: true, isMovedByOthers: true);
        }
    }
}
