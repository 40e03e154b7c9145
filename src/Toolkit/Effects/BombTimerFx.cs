using System.Collections;
using System.Numerics;
using Fennow.Engine.Objects;
using Fennow.Engine.UI;

namespace Fennow.Toolkit.Effects;

/// <summary>A spark that burns a fuse down in five seconds. On each stretch it rests, and moves in the last second.</summary>
public sealed class BombTimerFx : Component
{
    private const float Seconds = 5;

    public required Transform SparkObject { get; set; }

    public required Image TimerRope { get; set; }

    public Vector3[] SparkPositions { get; set; } = [];

    /// <summary>What is left of the fuse at each of the positions.</summary>
    public float[] RopeFills { get; set; } = [];

    public void StartCountDown() => StartTask(CountDown());

    private IEnumerator CountDown()
    {
        for (var segment = 0; segment < SparkPositions.Length - 1; segment++)
        {
            for (var left = Seconds / (SparkPositions.Length - 1); left > 0; left -= (float)Platform.Clock.FrameTime)
            {
                Show(segment, MathF.Min(left, 1));
                yield return null;
            }

            Show(segment, 0);
        }
    }

    private void Show(int segment, float fractionLeft)
    {
        SparkObject.LocalPosition = Vector3.Lerp(SparkPositions[segment + 1], SparkPositions[segment], fractionLeft);
        TimerRope.FillAmount = float.Lerp(RopeFills[segment + 1], RopeFills[segment], fractionLeft);
    }
}
