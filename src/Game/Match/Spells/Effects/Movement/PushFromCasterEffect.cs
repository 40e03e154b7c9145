namespace Fennow.Game.Match.Spells.Effects.Movement;

/// <inheritdoc cref="PushFromCasterEffectData"/>
public sealed class PushFromCasterEffect : SlideEffect<PushFromCasterEffectData>;
