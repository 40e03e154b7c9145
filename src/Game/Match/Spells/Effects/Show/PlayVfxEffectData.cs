namespace Fennow.Game.Match.Spells.Effects.Show;

/// <summary>Shows a visual effect at a unit or on the aimed tile.</summary>
public sealed class PlayVfxEffectData : DayNightVfxEffectData<PlayVfxEffect>
{
    public EEffectTarget EffectTarget { get; init; }

    /// <summary>Moves with the unit.</summary>
    public bool ParentToEntity { get; init; }

    public EVfxArea Area { get; init; }

    /// <summary>Only the caster's own player sees it.</summary>
    public bool IsSecret { get; init; }

    /// <summary>Shown for the first of several aimed tiles or targets alone.</summary>
    public bool IsOncePerCast { get; init; }
}
