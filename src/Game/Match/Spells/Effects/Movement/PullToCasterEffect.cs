namespace Fennow.Game.Match.Spells.Effects.Movement;

/// <inheritdoc cref="PullToCasterEffectData"/>
public sealed class PullToCasterEffect : SlideEffect<PullToCasterEffectData>;
