using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Spells.Effects.Show;

/// <summary>Plays an animation of a unit.</summary>
public sealed class PlayAnimationEffectData : SpellEffectData<PlayAnimationEffect>
{
    public AnimId AnimId { get; init; } = AnimId.Invalid;

    /// <summary>Played instead when the target is out of arm's reach.</summary>
    public AnimId AlternateRangedAnimId { get; init; } = AnimId.Invalid;

    public EEffectTarget EffectTarget { get; init; }
}
