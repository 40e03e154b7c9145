using Fennow.Engine;
using Fennow.Engine.Objects;

namespace Fennow.Toolkit.Animations;

/// <summary>Lets a clip tell listeners that do not know its object.</summary>
public sealed class AnimationDispatchEvent : Component
{
    public static readonly PerGameEvent<Action> OnDispatchEvent = new();

    public void DispatchEvent() => OnDispatchEvent.Listeners?.Invoke();
}
