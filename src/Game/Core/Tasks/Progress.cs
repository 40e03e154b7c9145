using System.Collections;
using Fennow.Game.Core.Modules;

namespace Fennow.Game.Core.Tasks;

/// <summary>Spreads a change over the frames of some seconds of play.</summary>
public static class Progress
{
    /// <summary>Calls the step each frame with the fraction that has passed, and last with 1. No seconds take no frame.</summary>
    public static IEnumerator Over(float seconds, Action<float> step)
    {
        for (var time = 0f; time < seconds; time += (float)GameEngine.Platform.Clock.FrameTime)
        {
            step(time / seconds);
            yield return null;
        }

        step(1);
    }
}
