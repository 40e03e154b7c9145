using Fennow.Engine.Objects;

namespace Fennow.Toolkit.Effects;

/// <summary>Tells when the animation of the hammer hands out its two statuses.</summary>
public sealed class FearTheHammerFX : Component
{
    public event Action? OnSpawnMoveDebuff;

    public event Action? OnSpawnAttackBuff;

    public void SpawnMoveDebuff() => OnSpawnMoveDebuff?.Invoke();

    public void SpawnAttackBuff() => OnSpawnAttackBuff?.Invoke();
}
