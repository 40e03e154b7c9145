using System.Collections;
using Fennow.Engine;
using Fennow.Engine.Objects;
using Fennow.Engine.Tasks;

namespace Fennow.Game.UI.Framework.Widgets;

/// <summary>
/// A short movement whose ends only the code knows; all others are animations in the content. It runs on real time, and
/// tells each frame the fraction of its time that has passed, at last exactly 1.
/// </summary>
public sealed class ScriptedTween
{
    private FrameTask? running;

    /// <summary>To be yielded, as one step of a longer procedure.</summary>
    public static IEnumerator Over(IClock clock, double seconds, Action<float> show)
    {
        for (var elapsed = clock.RealFrameTime; elapsed < seconds; elapsed += clock.RealFrameTime)
        {
            show((float)(elapsed / seconds));
            yield return null;
        }

        show(1);
    }

    /// <summary>Takes the place of the one that is still under way. On an object that is switched off it is over at once.</summary>
    public void Start(Component owner, double seconds, Action<float> show)
    {
        if (running is not null)
        {
            owner.Platform.Tasks.Stop(running);
        }

        running = owner.StartTask(Over(owner.Platform.Clock, seconds, show));
        if (running is null)
        {
            show(1);
        }
    }
}
