namespace Fennow.Game.Match.Spells;

/// <summary>Whom an effect concerns: the target, the caster (source), or the aimed tile.</summary>
public enum EEffectTarget
{
    Target = 0,
    Source = 1,
    TargetTile = 2,
}
