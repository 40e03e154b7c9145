namespace Fennow.Game.Match.Spells.Effects.Movement;

/// <summary>Lets two targets change places.</summary>
public sealed class SwapEntitiesPositionEffectData : SpellEffectData<SwapEntitiesPositionEffect>;
