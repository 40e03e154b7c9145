using Fennow.Engine.Objects;

namespace Fennow.Game.Presentation.Effects.Motion;

/// <summary>Passes on the texts that its animation sends.</summary>
public sealed class FxEvent : Component
{
    public event Action<string>? StringEvent;

    public void OnStringEvent(string text) => StringEvent?.Invoke(text);
}
