using Fennow.Game.Match;

namespace Fennow.Game.Presentation.Camera;

/// <summary>The camera over the board.</summary>
public interface ICameraModule : IBaseGameplayModule
{
    /// <summary>The context does nothing until it is executed.</summary>
    T SpawnCameraContext<T>(params object[] args)
        where T : BaseCameraContext;
}
