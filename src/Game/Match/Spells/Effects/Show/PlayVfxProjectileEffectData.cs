using Fennow.Game.Presentation.Effects;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Spells.Effects.Show;

/// <summary>Lets something fly from one point to another.</summary>
public sealed class PlayVfxProjectileEffectData : SpellEffectData<PlayVfxProjectileEffect>
{
    public VfxId ProjectileVfx { get; init; } = VfxId.Invalid;

    public VfxId ImpactVfx { get; init; } = VfxId.Invalid;

    public EEffectTarget Origin { get; init; }

    public EEffectTarget Destination { get; init; }

    /// <summary>In seconds, when <see cref="UseSpeed"/> is off.</summary>
    public float TravelTime { get; init; }

    public float Speed { get; init; }

    public bool UseSpeed { get; init; }

    /// <summary>Straight instead of in an arc.</summary>
    public bool IsLinearTrajectory { get; init; }

    /// <summary>The point of the unit's figure from which it starts, such as "weapon".</summary>
    public string ProjectilChildName { get; init; } = "";

    public VfxArguments ProjectileArgs { get; init; } = new();

    public VfxArguments ImpactArgs { get; init; } = new();

    public bool WaitProjectileImpact { get; init; } = true;
}
