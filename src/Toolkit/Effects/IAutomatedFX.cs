using Fennow.Engine.Objects;

namespace Fennow.Toolkit.Effects;

/// <summary>An effect that says how it wants to be placed, and when it is done.</summary>
public interface IAutomatedFX
{
    /// <summary>Tells the effect's object.</summary>
    event Action<SceneObject>? OnFXDone;

    FXPosition Position { get; }
}

/// <summary>What an effect takes over from that on which it is shown.</summary>
[Flags]
public enum FXPosition
{
    None = 0,
    Position = 1,
    Rotation = 2,
    Reparent = 4,
}
