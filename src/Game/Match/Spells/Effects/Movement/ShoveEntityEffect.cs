namespace Fennow.Game.Match.Spells.Effects.Movement;

/// <inheritdoc cref="ShoveEntityEffectData"/>
public sealed class ShoveEntityEffect : SlideEffect<ShoveEntityEffectData>;
