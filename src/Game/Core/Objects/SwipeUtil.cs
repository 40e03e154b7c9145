/*
 * Runs a coroutine that looks at the first touch once per frame and raises an event with the
 * swipe's main direction. StartRoutine and EndRoutine bound the watching.
 */
using System.Collections;
using System.Numerics;
using Fennow.Engine.Input;
using Fennow.Engine.Tasks;
using Fennow.Game.Core.Modules;

namespace Fennow.Game.Core.Objects;

/// <summary>Tells the direction of a swipe from its first two frames of movement, once for each gesture.</summary>
public sealed class SwipeUtil
{
    private bool swiping;
    private bool eventSent;
    private Vector2 lastPosition;
    private FrameTask? updateRoutine;

    public event Action<SwipeDirection>? Swipe;

    public enum SwipeDirection
    {
        Up = 0,
        Down = 1,
        Right = 2,
        Left = 3,
    }

    public void StartRoutine()
    {
        // Ends an earlier routine, so that two never follow the same touch.
        EndRoutine();
        updateRoutine = GameEngine.CoroutineRunner(Detect(GameEngine.Platform.Input));
    }

    public void EndRoutine()
    {
        if (updateRoutine is not null)
        {
            GameEngine.Platform.Tasks.Stop(updateRoutine);
            updateRoutine = null;
        }
    }

    /// <summary>
    /// The longer axis wins, and a tie counts as vertical: (30, -40) gives Down, (5, 5) gives Up.
    /// </summary>
    private static SwipeDirection DirectionOf(Vector2 way) => MathF.Abs(way.X) > MathF.Abs(way.Y)
        ? way.X > 0 ? SwipeDirection.Right : SwipeDirection.Left
        : way.Y > 0 ? SwipeDirection.Up : SwipeDirection.Down;

    private IEnumerator Detect(InputState input)
    {
        while (true)
        {
            yield return null;
            if (input.Touches is [var touch, ..])
            {
                Follow(touch);
            }
        }
    }

    private void Follow(Touch touch)
    {
        // A frame without movement arms the detector again, so a finger that rests and moves on
        // can raise a second swipe.
        if (touch.Movement == Vector2.Zero)
        {
            swiping = false;
            eventSent = false;
        }
        else if (!swiping)
        {
            swiping = true;
            lastPosition = touch.Position;
        }
        else if (!eventSent && Swipe is not null)
        {
            eventSent = true;
            Swipe(DirectionOf(touch.Position - lastPosition));
        }
    }
}
