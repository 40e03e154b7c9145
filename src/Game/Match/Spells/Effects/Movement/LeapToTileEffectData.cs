namespace Fennow.Game.Match.Spells.Effects.Movement;

/// <summary>Kept for leaps; does nothing.</summary>
public sealed class LeapToTileEffectData : SpellEffectData<NoEffect>;
