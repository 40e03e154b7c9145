/*
 * Lays its object at height 0 on the start, turned towards the target, and lets a task stretch it
 * for a quarter of a second. The task then raises the event and lingers one more second before it
 * ends.
 */
using System.Collections;
using System.Numerics;
using Fennow.Engine.Objects;
using Fennow.Engine.Tasks;
using Fennow.Engine.World;
using Fennow.Game.Core.Tasks;

namespace Fennow.Toolkit.Effects;

/// <summary>Stretches its object along the ground from one point to another.</summary>
public sealed class ChainBolt : Component
{
    private const float Seconds = 0.25f;

    private static readonly WaitForSeconds lingering = new(1);

    public event Action<ChainBolt>? OnDestinationReached;

    public FrameTask? SpawnOnTarget(Vector3 startPos, Vector3 endPos)
    {
        var way = (endPos - startPos) with { Y = 0 };
        (Transform.Position, Transform.Rotation) = (startPos with { Y = 0 }, Rotations.Look(way));
        return StartTask(Stretch(way.Length()));
    }

    private IEnumerator Stretch(float distance)
    {
        // The Z scale is the distance itself: for a way of 6, a fraction of 0.5 gives 3.
        yield return Progress.Over(Seconds, fraction => Transform.LocalScale = new Vector3(1, 1, fraction * distance));
        OnDestinationReached?.Invoke(this);
        yield return lingering;
    }
}
