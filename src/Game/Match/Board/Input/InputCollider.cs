using Fennow.Engine.Objects;
using Fennow.Engine.World;

namespace Fennow.Game.Match.Board.Input;

/// <summary>A further collider below an <see cref="InputTrigger"/>, which is switched with it.</summary>
public class InputCollider : Component
{
    /// <summary>What a tap on it means.</summary>
    public SceneObject? Target { get; set; }

    public virtual void SetEnable(bool isEnable) => Get<Collider>()?.IsEnabled = isEnable;
}
