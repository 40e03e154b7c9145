using Fennow.Engine;
using Fennow.Engine.Objects;

namespace Fennow.Game.Presentation.Pieces.Relays;

/// <summary>Lets a clip tell listeners that do not know its object.</summary>
public sealed class AnimationDispatchEvent : Component
{
    private static readonly PerGame<Action?> dispatched = new(() => null);

    public static event Action OnDispatchEvent { add => dispatched.Value += value; remove => dispatched.Value -= value; }

    public void DispatchEvent() => dispatched.Value?.Invoke();
}
