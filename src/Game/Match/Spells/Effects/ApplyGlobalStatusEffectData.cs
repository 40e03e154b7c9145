namespace Fennow.Game.Match.Spells.Effects;

/// <summary>Kept for statuses of the whole board; does nothing.</summary>
public sealed class ApplyGlobalStatusEffectData : BaseSpellEffectData;
