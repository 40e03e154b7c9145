using Fennow.Game.Core.Lifecycle;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match.Entities.Stats;
using Fennow.Game.Match.Spells.Casting;
using Fennow.Game.Match.Status;
using Fennow.Game.Presentation.Pieces;
using Fennow.Game.Presentation.Sound;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Entities.Systems;

/// <summary>Lands every hit, whatever caused it. A death that follows is the <see cref="EntityDestroyedEntitySystem"/>'s business.</summary>
public sealed class ReceiveDamageEntitySystem : HitPointsEntitySystem
{
    private readonly IGuide? guide = GameEngine.FindModule<IGuide>();

    /// <returns>The damage after the statuses have had their say, also where the unit had fewer hit points left.</returns>
    public int ReceiveDamage(HitInfo hit)
    {
        // The dead fall only once.
        if (EntityModule.GetEntity(hit.Target) is not { IsUnit: true } target || HitPointsOf(target) < 1)
        {
            return 0;
        }

        var damage = DamageTo(target, hit);
        if (damage > 0)
        {
            var left = HitPointsOf(target) - damage;
            Report(target.Id, left);
            GamePlayEngine.Module<IAnimationModule>().PlayHit(hit.Source, target.Id, damage);

            Speak(VoEventId.hurt, target);

            // Who burns to death, or blows itself up, does not boast of it.
            if (left < 1 && hit.Source != hit.Target)
            {
                Speak(VoEventId.killingBlow, EntityModule.GetEntity(hit.Source));
            }

            StatsModule.AddToStatValue(target.StatsPackId, EStat.HitPoints, -damage);
        }

        Show(target, damage, FloatingTextType.Damage);
        return damage;
    }

    /// <summary>What <see cref="ReceiveDamage"/> would return. Nothing happens.</summary>
    public int Foresee(HitInfo hit)
    {
        hit.Forecast ??= new CastForecast();
        return EntityModule.GetEntity(hit.Target) is { IsUnit: true } target ? DamageTo(target, hit) : 0;
    }

    private static void Speak(VoEventId line, Entity speaker) => GameEngine.Module<ISfxModule>().RaiseEvent(line, speaker.DefinitionId);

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
