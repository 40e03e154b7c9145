using System.Collections;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match;
using Fennow.Game.Match.Entities;
using Fennow.Game.Presentation.Effects;
using Fennow.Game.Presentation.Sequences;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Presentation.Pieces;

/// <summary>Finds the figure that a piece shows, and hands it what the rules want it to play.</summary>
public sealed class AnimationModule : BaseGameplayModule, IAnimationModule
{
    private const float HitHoldSeconds = 0.06f;
    private const int HeavyDamage = 70;

    private static readonly CameraShakeId HeavyHitShake = new("low");

    public override string Id => nameof(IAnimationModule);

    public AnimationInstance? PlayAnim(EntityId entityId, AnimId animId) =>
        GetEntityAnimation(entityId) is { } animation ? new AnimationInstance(animation, animId) : null;

    public void PlayHit(EntityId source, EntityId target, int damage)
    {
        GetEntityAnimation(source)?.Animator.Hold(HitHoldSeconds);
        if (GetEntityAnimation(target) is { } victim)
        {
            victim.Animator.Hold(HitHoldSeconds);
            victim.Object.Get<HitReaction>()?.Begin();
        }

        if (damage >= HeavyDamage)
        {
            GamePlayEngine.Module<IScriptedSequenceModule>().Execute<ShakeCameraSequence>(HeavyHitShake);
        }
    }

    public EntityAnimation? GetEntityAnimation(EntityId entityId) =>
        GamePlayEngine.Module<IEntityModule>().GetEntityInstance(entityId)?.Visual?.Object.GetInChildren<EntityAnimation>();

    public override void OnDisable()
    {
        base.OnDisable();

        // The effects module outlives the match; what it still shows of it must not.
        GameEngine.Module<IVfxModule>().Clear();
    }

    protected override IEnumerator Initialize_Internal()
    {
        yield break;
    }
}
