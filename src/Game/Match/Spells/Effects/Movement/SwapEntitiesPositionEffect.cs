using Fennow.Game.Match.Board.Systems;

namespace Fennow.Game.Match.Spells.Effects.Movement;

/// <summary>Sends each target to the tile on which the next one stood when the targets were found, and the last one to the first one's.</summary>
public sealed class SwapEntitiesPositionEffect : InstantSpellEffect<SwapEntitiesPositionEffectData>
{
    protected override void Apply(SwapEntitiesPositionEffectData data, SpellEffectArgs args)
    {
        List<SpellTarget> units = [.. args.PossibleTargets.DistinctBy(static target => target.EntityId)];
        if (units.Count > 1)
        {
            var next = units[(units.FindIndex(target => target.EntityId == args.Target.EntityId) + 1) % units.Count];
            GamePlayEngine.Module<IBoardModule>().BoardSystem<TeleportEntityBoardSystem>()
                .Teleport(args.Target.EntityId, next.TileTargeted, triggerOnTileEnter: true);
        }
    }
}
