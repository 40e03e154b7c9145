/*
 * Ties a visual effect to the life of a status. The settings choose when it shows and where it is
 * attached; the runtime effect spawns it on apply or on removal and keeps the handle of the one
 * spawned on apply. Hits can trigger an animation on that one, and removal, a fall or the end of
 * the match can dispose of it.
 */
using System.Collections;
using System.Numerics;
using Fennow.Engine.Animation;
using Fennow.Engine.Objects;
using Fennow.Engine.Tasks;
using Fennow.Game.Core.Modules;
using Fennow.Game.Core.Objects;
using Fennow.Game.Match.Entities.Stats;
using Fennow.Game.Presentation.Effects;
using Fennow.Game.Presentation.Effects.Statuses;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Status.Effects.Visual;

/// <summary>Shows a visual effect on the owner.</summary>
public sealed class VfxStatusEffectData : BaseStatusEffectData
{
    public VfxId VfxId { get; init; } = VfxId.Invalid;

    public EvfxStatusEffectEvent VfxStatusEvent { get; init; }

    public VfxArguments VfxArguments { get; init; } = new();

    /// <summary>The part of the owner that carries the effect.</summary>
    public string ParentName { get; init; } = "";

    /// <summary>Stays on the owner's tile.</summary>
    public bool ParentToGrid { get; init; }

    public bool FollowTarget { get; init; }

    public VfxTrigger? CustomTrigger { get; init; }

    internal override BaseStatusEffect CreateEffect(CompositeStatus status) => new VfxStatusEffect(this, status);
}

internal sealed class VfxStatusEffect(VfxStatusEffectData data, CompositeStatus status) : BaseStatusEffect(status)
{
    /// <summary>
    /// Set only on apply, and null when the owner has no visual; the later callbacks must allow for
    /// that.
    /// </summary>
    private VfxObject? vfx;

    private static IVfxModule Effects => GameEngine.Module<IVfxModule>();

    public override void OnApply()
    {
        // Both OnApply and Loop spawn here; they differ at removal, where only Loop is disposed
        // of.
        if (data.VfxStatusEvent != EvfxStatusEffectEvent.OnRemove)
        {
            vfx = SpawnVfx();
        }
    }

    public override void OnDamageReceived(HitInfo hit)
    {
        // A hit that carries a forecast plays nothing. The trigger name must not be empty, and the
        // effect must still exist, since it can end before the status does.
        if (hit.Forecast is null && data.CustomTrigger is { Hook: EVfxTriggerHook.OnDamageReceived, Trigger: not "" and var trigger } && vfx is { Exists: true })
        {
            vfx.Object.GetInChildren<Animator>()?.SetTrigger(trigger);
        }
    }

    public override void OnRemove()
    {
        if (data.VfxStatusEvent == EvfxStatusEffectEvent.OnRemove)
        {
            // The handle is not kept, so a fall or the match's end does not reach this effect.
            SpawnVfx();
        }
        else if (data.VfxStatusEvent == EvfxStatusEffectEvent.Loop)
        {
            // Run as a coroutine because disposal may have to wait, which this method can't.
            GamePlayEngine.CoroutineRunner(DisposeVfx());
        }
    }

    /// <summary>Otherwise fire would burn on, and ice stand, where nobody is left.</summary>
    public override void OnFall() => vfx?.Dispose();

    /// <summary>
    /// Instant, and without the delay that a normal removal may have.
    /// </summary>
    public override void OnMatchEnd() => vfx?.Dispose(isInstant: true);

    private VfxObject? SpawnVfx()
    {
        // Without a visual there is nothing to attach to, so no effect is spawned in any mode.
        if (Entities.GetEntityInstance(OwnerEntityId)?.Visual is not { } visual)
        {
            return null;
        }

        // The first match wins: a parent name beats the grid, and the grid beats following. With
        // none of them set, the effect is attached to the visual itself.
        return data switch
        {
            { ParentName: not "" } => Effects.SpawnVfx(visual.Object, data.ParentName, data.VfxId, data.VfxArguments),
            { ParentToGrid: true } => Effects.SpawnVfx(Grid.IndexToWorld(Grid.GetEntityTile(OwnerEntityId)), data.VfxId, data.VfxArguments),
            { FollowTarget: true } => Effects.SpawnVfx(Vector3.Zero, data.VfxId, data.VfxArguments, ready => SetVfxFollowTarget(ready, visual.Transform)),
            _ => Effects.SpawnVfx(visual.Object, data.VfxId, data.VfxArguments),
        };
    }

    /// <summary>
    /// Passed as a callback to the spawn at the origin, which is why adding the target's position
    /// puts the effect on the target.
    /// </summary>
    private void SetVfxFollowTarget(VfxObject follower, Transform target)
    {
        if (follower.Object.GetInChildren<FollowTransform>(includeInactive: true) is { } follow)
        {
            // At once, so that what adjusts to the unit on its tile finds it.
            follower.Position += target.Position;
            // An effect that contains an FxPosition follows without the height. Inactive children
            // are searched too, as the follower may still be switched off.
            follow.SetTarget(target, ignoreY: follower.Object.GetInChildren<FxPosition>(includeInactive: true) is not null);
            // Switched on only after it has its target.
            follow.Object.SetActive(true);
            follower.Object.GetInChildren<ShieldFX>(includeInactive: true)?.SetShieldInfo(Status);
        }
    }

    private IEnumerator DisposeVfx()
    {
        // The hit that took the last stack is still to be seen.
        if (data.CustomTrigger is { Hook: not EVfxTriggerHook.None, DurationBeforeRemove: > 0 and var seconds })
        {
            // Only a trigger with a hook and a positive duration delays the disposal; otherwise it
            // comes at once.
            yield return new WaitForSeconds(seconds);
        }

        vfx?.Dispose();
    }
}
