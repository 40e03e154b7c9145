namespace Fennow.Game.Match.Spells.Effects.Statuses;

/// <summary>Kept for statuses of the whole board; does nothing.</summary>
public sealed class ApplyGlobalStatusEffectData : SpellEffectData<NoEffect>;
