using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Status.Effects;

/// <summary>Throws part of each hit back and gives the owner a status after a hit at arm's reach.</summary>
public sealed class BackdraftStatusEffectData : BaseStatusEffectData
{
    public StatusDataId StatusToApplyOnFirstMeleeHit { get; init; } = StatusDataId.Invalid;

    public int DamageDonePercentage { get; init; } = 100;

    public int DamageReflectPercentage { get; init; }

    public GridPatternId MeleePatternId { get; init; } = GridPatternId.Invalid;
}
