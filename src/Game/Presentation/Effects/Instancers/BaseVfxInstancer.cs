/*
 * Counts the time spent in one animation state and spawns the chosen effect when its delay has
 * passed. Entering the state resets the count, updates advance it, and leaving it lets go of the
 * effects, with a delayed disposal if the options ask for one. Subclasses supply the options
 * through ChooseOptions, which is asked again at each of these decisions, so the choice may change
 * while the state runs.
 */
using System.Collections;
using Fennow.Engine.Animation;
using Fennow.Engine.Objects;
using Fennow.Engine.Tasks;
using Fennow.Game.Core.Modules;

namespace Fennow.Game.Presentation.Effects.Instancers;

/// <summary>Stands beside an animator and spawns an effect while that is in one of its states.</summary>
public abstract class BaseVfxInstancer : Component, IStateBehaviour
{
    /// <summary>
    /// Effects spawned in the current stay in the state that have not ended yet.
    /// </summary>
    private readonly List<VfxObject> vfxs = [];
    private double frame;
    private bool hasSpawned;

    /// <summary>The name of the animation state.</summary>
    public string StateName { get; set; } = "";

    public void OnStateEnter(AnimationLayer layer)
    {
        if (layer.State.Name == StateName)
        {
            (hasSpawned, frame) = (false, 0);
        }
    }

    public void OnStateUpdate(AnimationLayer layer)
    {
        if (layer.State.Name != StateName || ChooseOptions() is not { } options)
        {
            return;
        }

        frame += Platform.Clock.FrameTime;
        // With a length of 1 and a delay of 0.3 the effect comes just after 0.3, and again in the
        // next pass unless PlayOnce is set. A delay as long as the state or longer is never
        // reached.
        if (frame > layer.State.Length)
        {
            (frame, hasSpawned) = (0, options.PlayOnce);
        }

        if (!hasSpawned && frame > options.Delay)
        {
            hasSpawned = true;
            SpawnVfx(options);
        }
    }

    public void OnStateExit(AnimationLayer layer)
    {
        if (layer.State.Name != StateName)
        {
            return;
        }

        foreach (var vfx in vfxs)
        {
            // Otherwise a looping effect that ends later would spawn its successor although the
            // state has been left.
            vfx.ClearOnVfxDoneDelegate();
            if (ChooseOptions() is { DestroyAfter: >= 0 } options)
            {
                // Not a task of its own: the animated object may be about to go.
                Platform.Tasks.Start(DelayedDestroy(vfx, options));
            }
        }

        vfxs.Clear();
    }

    /// <summary>Null while there are none to choose.</summary>
    protected abstract VfxInstancerByState? ChooseOptions();

    private static IEnumerator DelayedDestroy(VfxObject vfx, VfxInstancerByState options)
    {
        yield return new WaitForSeconds(options.DestroyAfter);
        vfx.Dispose(options.InstantDestroy);
    }

    private void SpawnVfx(VfxInstancerByState options)
    {
        var place = options.ParentTransform.Length > 0 ? options.ParentTransform : Object.Name;
        var vfx = GameEngine.Module<IVfxModule>().SpawnVfx(Object, place, options.VfxId, options.Arguments);
        vfxs.Add(vfx);
        vfx.OnVfxDone += () =>
        {
            vfxs.Remove(vfx);
            // The effect may outlast the animated object, hence the check. A repeat starts at
            // once, without the delay, and with the options valid now.
            if (Exists && ChooseOptions() is { Loop: true } next)
            {
                SpawnVfx(next);
            }
        };
    }
}
