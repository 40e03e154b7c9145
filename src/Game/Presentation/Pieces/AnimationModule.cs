using System.Numerics;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Stats;
using Fennow.Game.Presentation.Effects;
using Fennow.Game.Presentation.Sequences;
using Fennow.Game.Presentation.Sound;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Presentation.Pieces;

/// <summary>Finds the figure that a piece shows, and hands it what the rules want it to play.</summary>
public sealed class AnimationModule : BaseGameplayModule, IAnimationModule
{
    private const float HoldSeconds = 0.06f;
    private const float HeavyHoldSeconds = 0.1f;

    /// <summary>In tiles.</summary>
    private const float KnockBack = 0.25f;

    /// <summary>A hit that takes so much of the target's full health is a heavy one, at every level.</summary>
    private const float HeavyFraction = 0.25f;

    private static readonly CameraShakeId heavyHitShake = new("low");

    public override string Id => nameof(IAnimationModule);

    public AnimationInstance? PlayAnim(EntityId entityId, AnimId animId) =>
        GetEntityAnimation(entityId) is { } animation ? new AnimationInstance(animation, animId) : null;

    public void PlayHit(EntityId source, EntityId target, int damage)
    {
        var health = GamePlayEngine.Module<IStatsModule>().GetStatInfo(EntityModule.GetEntity(target).StatsPackId, EStat.HitPoints).Max;
        var isHeavy = damage >= health * HeavyFraction;
        var hold = isHeavy ? HeavyHoldSeconds : HoldSeconds;
        GetEntityAnimation(source)?.Animator.Hold(hold);
        GetEntityAnimation(target)?.Get<HitReaction>()?.Begin(WayBetween(source, target) * KnockBack, hold);
        if (EntityModule.GetEntity(target).Definition is CharacterDefinition { BodySound: { IsValid: true } body })
        {
            GameEngine.Module<ISoundModule>().PlaySound(body);
        }

        if (isHeavy)
        {
            GamePlayEngine.Module<IScriptedSequenceModule>().Execute<ShakeCameraSequence>(static shake => shake.Init(heavyHitShake));
        }
    }

    public EntityAnimation? GetEntityAnimation(EntityId entityId) =>
        EntityModule.GetEntityInstance(entityId)?.Visual?.Object.GetInChildren<EntityAnimation>();

    public override void OnDisable()
    {
        base.OnDisable();

        // The effects module outlives the match; what it still shows of it must not.
        GameEngine.Module<IVfxModule>().Clear();
    }

    /// <summary>As a length of 1; none from a piece that is gone or stands on the same tile.</summary>
    private Vector3 WayBetween(EntityId source, EntityId target) =>
        EntityModule.GetEntityInstance(source)?.Visual is { } from && EntityModule.GetEntityInstance(target)?.Visual is { } to
        && (to.Transform.Position - from.Transform.Position) with { Y = 0 } is var way && way != Vector3.Zero
            ? Vector3.Normalize(way)
            : Vector3.Zero;
}
