using System.Collections;
using Fennow.Engine.Animation;

namespace Fennow.Game.UI.Framework.Views;

/// <summary>Waits until a state machine has come to a state; at once when the machine is gone or switched off.</summary>
public sealed class WaitForAnimatorState(Animator animator, string name, int layer = 0) : IEnumerator
{
    public object? Current => null;

    public bool MoveNext() =>
        animator is { Exists: true, IsRunning: true } && (animator.IsInTransition(layer) || animator.CurrentState(layer) != name);

    public void Reset()
    {
    }
}
