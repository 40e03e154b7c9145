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
