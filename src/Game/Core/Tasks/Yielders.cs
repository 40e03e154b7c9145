using Fennow.Engine;
using Fennow.Engine.Tasks;

namespace Fennow.Game.Core.Tasks;

/// <summary>Wait objects that tasks share, so that waiting allocates nothing.</summary>
public static class Yielders
{
    private static readonly PerGame<Dictionary<float, WaitForSeconds>> waitForSecondsIntervals = new(() => []);

    public static WaitForEndOfFrame WaitForEndOfFrame { get; } = new();

    /// <summary>For what goes by steps of a fixed length, whatever a frame takes.</summary>
    public static WaitForSeconds WaitForFixedUpdate { get; } = new(0.02f);

    public static WaitForSeconds WaitForSeconds(float seconds)
    {
        if (!waitForSecondsIntervals.Value.TryGetValue(seconds, out var wait))
        {
            wait = new WaitForSeconds(seconds);
            waitForSecondsIntervals.Value.Add(seconds, wait);
        }

        return wait;
    }
}
