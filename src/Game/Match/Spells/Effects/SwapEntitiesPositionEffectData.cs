namespace Fennow.Game.Match.Spells.Effects;

/// <summary>Lets two targets change places.</summary>
public sealed class SwapEntitiesPositionEffectData : BaseSpellEffectData;
