using Fennow.Engine.Objects;

namespace Fennow.Game.Presentation.Effects;

/// <summary>An effect that is being shown.</summary>
public abstract class VfxObject : Component
{
    /// <param name="isInstant">Otherwise it may play its ending first.</param>
    public abstract void Dispose(bool isInstant);
}
