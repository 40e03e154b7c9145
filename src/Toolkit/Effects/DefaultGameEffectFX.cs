using Fennow.Engine.Objects;

namespace Fennow.Toolkit.Effects;

/// <summary>An effect that nobody needs to wait for.</summary>
public sealed class DefaultGameEffectFX : Component, IAutomatedFX
{
    public event Action<SceneObject>? OnFXDone;

    public FXPosition PositionType { get; set; }

    public FXPosition Position => PositionType;

    protected override void OnStart() => OnFXDone?.Invoke(Object);
}
