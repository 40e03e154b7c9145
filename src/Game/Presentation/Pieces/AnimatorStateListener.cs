/*
 * Counts how often each state was entered and left, and turns those counts into waits. The
 * animator's callbacks raise a count through Count, while WaitForNext polls it once a frame until
 * it differs from the value it noted.
 */
using System.Collections;
using Fennow.Engine.Animation;
using Fennow.Engine.Objects;
using Fennow.Engine.Tasks;
using Fennow.Game.Match;

namespace Fennow.Game.Presentation.Pieces;

/// <summary>Stands beside an animator, for scripts that wait until it enters or leaves a state. A wait also ends with the figure.</summary>
public sealed class AnimatorStateListener : Component, IStateBehaviour
{
    private readonly Dictionary<string, int> entries = [], exits = [];

    public FrameTask WaitEnterState(string state) => WaitForNext(entries, state);

    public FrameTask WaitExitState(string state) => WaitForNext(exits, state);

    public void OnStateEnter(AnimationLayer layer) => Count(entries, layer.State.Name);

    public void OnStateUpdate(AnimationLayer layer)
    {
    }

    public void OnStateExit(AnimationLayer layer) => Count(exits, layer.State.Name);

    private static void Count(Dictionary<string, int> times, string state) => times[state] = times.GetValueOrDefault(state) + 1;

    private FrameTask WaitForNext(Dictionary<string, int> times, string state)
    {
        // Noted at the call, before the coroutine runs, so only later changes end the wait: with 2
        // entries so far, the third does. A state already entered does not count.
        var before = times.GetValueOrDefault(state);
        return GamePlayEngine.CoroutineRunner(Wait());

        IEnumerator Wait()
        {
            while (Exists && times.GetValueOrDefault(state) == before)
            {
                yield return null;
            }
        }
    }
}
