using Fennow.Game.Match.Board.Systems;
using Fennow.Game.Match.Entities.Hirelings;
using Fennow.Game.Match.Spells.Effects.Damage;
using Fennow.Game.Match.Status;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Spells.Effects.Movement;

/// <summary>Lets two targets change places. One alone gains by what else the spell does, if it is hurt or held.</summary>
public sealed class SwapEntitiesPositionEffectData : SpellEffectData<SwapEntitiesPositionEffect>, IFallibleEffect
{
    public EShortfall FindShortfall(EntityId casterId, SpellTarget target, IReadOnlyList<SpellTarget> allTargets)
    {
        var (unit, statuses) = (target.EntityId, GamePlayEngine.Module<IStatusModule>());

        // Whoever has just come has no actions, and so gains nothing by waking up.
        var isHeld = statuses.HasRestriction(unit, EStatusRestriction.NoMove) && !statuses.HasStatus(unit, InGameHirelingsModule.Sleep);
        var gains = isHeld || allTargets.Count > 1 || SpellDamage.IsHurt(unit);
        return gains ? EShortfall.None : EShortfall.NothingToSwap;
    }
}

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
