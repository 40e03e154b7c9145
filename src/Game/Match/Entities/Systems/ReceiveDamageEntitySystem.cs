using System.Collections;
using Fennow.Engine.Tasks;
using Fennow.Game.Core.Lifecycle;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match.Entities.Stats;
using Fennow.Game.Match.Status;
using Fennow.Game.Presentation.Pieces;
using Fennow.Game.Presentation.Sound;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Entities.Systems;

/// <summary>Lands every hit, whatever caused it. A death that follows is the <see cref="EntityDestroyedEntitySystem"/>'s business.</summary>
public sealed class ReceiveDamageEntitySystem : HitPointsEntitySystem
{
    /// <summary>Who has struck the last blow speaks when the fall has been heard.</summary>
    private static readonly WaitForSeconds afterTheFall = new(0.7f);

    private readonly IGuide? guide = GameEngine.FindModule<IGuide>();

    /// <returns>The damage after the statuses have had their say, also where the unit had fewer hit points left.</returns>
    public int ReceiveDamage(HitInfo hit)
    {
        if (EntityModule.GetEntity(hit.Target) is not { IsUnit: true } target)
        {
            return 0;
        }

        var damage = DamageTo(target, hit);
        if (damage > 0)
        {
            var left = HitPointsOf(target) - damage;
            Report(target.Id, left);
            GamePlayEngine.Module<IAnimationModule>().PlayHit(hit.Source, target.Id, damage);

            // Who dies has a call of its own for that.
            if (left >= 1)
            {
                Speak(VoEventId.hurt, target);
            }
            else
            {
                GamePlayEngine.CoroutineRunner(Gloat(hit.Source));
            }

            StatsModule.AddToStatValue(target.StatsPackId, EStat.HitPoints, -damage);
        }

        Show(target, damage, FloatingTextType.Damage);
        return damage;
    }

    /// <summary>What <see cref="ReceiveDamage"/> would return. Nothing happens.</summary>
    public int Foresee(HitInfo hit)
    {
        hit.IsForecast = true;
        return EntityModule.GetEntity(hit.Target) is { IsUnit: true } target ? DamageTo(target, hit) : 0;
    }

    private static void Speak(VoEventId line, Entity speaker) => GameEngine.Module<ISfxModule>().RaiseEvent(line, speaker.DefinitionId);

    private IEnumerator Gloat(EntityId killer)
    {
        yield return afterTheFall;

        // Who burns to death, or blows itself up, is its own killer.
        if (!EntityModule.EntitySystem<IsDeadEntitySystem>().IsDead(killer))
        {
            Speak(VoEventId.killingBlow, EntityModule.GetEntity(killer));
        }
    }

    private int DamageTo(Entity target, HitInfo hit)
    {
        hit.Damage = InPoints(hit.Damage, hit.DamageType, target);
        if (!hit.InstantKill)
        {
            StatusModule.DamageReceived(hit);
        }

        var damage = Math.Max(hit.Damage, 0);
        return damage >= HitPointsOf(target) && IsLearning(target) ? 0 : damage;
    }

    /// <summary>The player's hero cannot die in a tutorial.</summary>
    private bool IsLearning(Entity unit) =>
        unit.Type == EEntityType.Hero && unit.OwnerId == PlayerModule.LocalPlayerId && guide?.IsTutorialInProgress() == true;
}
