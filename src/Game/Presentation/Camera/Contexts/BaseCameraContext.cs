using System.Collections;
using System.Numerics;
using Fennow.Engine.Objects;
using Fennow.Engine.Tasks;
using Fennow.Game.Match;

namespace Fennow.Game.Presentation.Camera.Contexts;

/// <summary>Leads the camera for a while, from its execution until it is disposed of.</summary>
public abstract class BaseCameraContext : Component, IDisposable
{
    private FrameTask? executionRoutine;

    /// <summary>Tells whether the player has cut it short. Not every context ends by itself.</summary>
    public event Action<bool>? Completed;

    protected static ICameraModule CameraModule => GamePlayEngine.Module<ICameraModule>();

    protected static Transform MainCameraFollow =>
        CameraModule.MainVirtualCamera.Follow ?? throw new InvalidOperationException("The main virtual camera follows nothing.");

    public FrameTask? Execute() => executionRoutine = StartTask(Execute_Internal());

    /// <summary>A shot of its own ends with it, and the main camera takes over.</summary>
    public void Dispose()
    {
        if (executionRoutine is not null)
        {
            GamePlayEngine.CoroutineStopper(executionRoutine);
        }

        Object.Destroy();
        GC.SuppressFinalize(this);
    }

    protected abstract IEnumerator Execute_Internal();

    protected void SendComplete(bool wasCanceled) => Completed?.Invoke(wasCanceled);

    /// <summary>
    /// Puts it on a point of the board, turned as the main camera is: in its template z is the way along the view. All
    /// shots keep that pitch, because figures and land lean for it.
    /// </summary>
    protected void AimAt(Vector3 position) => (Transform.Position, Transform.Rotation) = (position with { Y = 0 }, CameraModule.MainVirtualCamera.Transform.Rotation);
}
