using System.Collections;
using Fennow.Engine.Animation;

namespace Fennow.Game.UI.Framework.Views;

/// <summary>Yielded by a task, waits until an animator has reached a state, or never will: it is gone, off, or on another way.</summary>
public sealed class WaitForAnimatorState(Animator animator, string name, int layer = 0) : IEnumerator
{
    public object? Current => null;

    public bool MoveNext() => animator is { Exists: true, IsRunning: true } && (animator.IsInTransition(layer) || animator.IsOnWayTo(name));

    public void Reset()
    {
    }
}
