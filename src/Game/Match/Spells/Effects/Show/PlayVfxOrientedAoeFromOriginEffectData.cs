namespace Fennow.Game.Match.Spells.Effects.Show;

/// <summary>Shows a visual effect on each tile of an area in front of the caster; when it waits, on one after the other.</summary>
public sealed class PlayVfxOrientedAoeFromOriginEffectData : DayNightVfxEffectData<PlayVfxOrientedAoeFromOriginEffect>;
