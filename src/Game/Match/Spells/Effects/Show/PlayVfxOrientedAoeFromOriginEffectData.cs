namespace Fennow.Game.Match.Spells.Effects.Show;

/// <summary>Shows a visual effect on each tile of an area in front of the caster, turned away from it; when it waits, on one after the other.</summary>
public sealed class PlayVfxOrientedAoeFromOriginEffectData : DayNightVfxEffectData<PlayVfxOrientedAoeFromOriginEffect>;
