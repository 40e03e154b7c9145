using Fennow.Engine.Objects;
using Fennow.Engine.Tasks;

namespace Fennow.Game.Presentation.Camera;

/// <summary>Leads the camera for a while, from its execution until it is disposed of.</summary>
public abstract class BaseCameraContext : Component, IDisposable
{
    public abstract FrameTask? Execute();

    public abstract void Dispose();
}
