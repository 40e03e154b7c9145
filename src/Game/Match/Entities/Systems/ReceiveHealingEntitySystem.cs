using Fennow.Game.Match.Entities.Stats;
using Fennow.Game.Match.Status;

namespace Fennow.Game.Match.Entities.Systems;

/// <summary>Lands every heal, whatever caused it.</summary>
public sealed class ReceiveHealingEntitySystem : HitPointsEntitySystem
{
    /// <summary>Does nothing for the dead: the command that destroys them is on its way.</summary>
    public void ReceiveHealing(HealInfo heal)
    {
        if (EntityModule.GetEntity(heal.Target) is not { IsUnit: true } target || HitPointsOf(target) < 1)
        {
            return;
        }

        heal.Heal = InPoints(heal.Heal, heal.HealType, target);
        StatusModule.HealReceived(heal);

        var (before, amount) = (HitPointsOf(target), Math.Max(heal.Heal, 0));
        Show(target, amount, FloatingTextType.Healing);
        StatsModule.AddToStatValue(target.StatsPackId, EStat.HitPoints, amount);
        if (HitPointsOf(target) is var after && after != before)
        {
            Report(target.Id, after);
        }
    }
}
