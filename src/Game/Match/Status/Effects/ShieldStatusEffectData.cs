namespace Fennow.Game.Match.Status.Effects;

/// <summary>Takes damage off each hit.</summary>
public sealed class ShieldStatusEffectData : BaseStatusEffectData
{
    public int DamageReduction { get; init; }
}
