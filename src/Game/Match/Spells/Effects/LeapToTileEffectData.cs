namespace Fennow.Game.Match.Spells.Effects;

/// <summary>Kept for leaps; does nothing.</summary>
public sealed class LeapToTileEffectData : BaseSpellEffectData;
