using System.Collections;
using Fennow.Engine.Objects;

namespace Fennow.Toolkit.Effects;

/// <summary>Tells that its animation is done, a frame later, so that the last pose is seen.</summary>
public sealed class FXDoneEventListener : Component
{
    public event Action? OnFXDone;

    public void FXDone() => StartTask(Tell());

    private IEnumerator Tell()
    {
        yield return null;
        OnFXDone?.Invoke();
    }
}
