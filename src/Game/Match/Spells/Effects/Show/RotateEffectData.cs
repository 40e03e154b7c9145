/*
 * Turns the visual of one unit towards the caster or the aimed tile; the turn is started, not
 * waited for.
 */
namespace Fennow.Game.Match.Spells.Effects.Show;

/// <summary>Turns a unit towards something.</summary>
public sealed class RotateEffectData : SpellEffectData<RotateEffect>
{
    /// <summary>
    /// Anything but Target turns the caster, as EntityOf decides.
    /// </summary>
    public EEffectTarget EffectTarget { get; init; }

    public EEffectTarget RotateTo { get; init; }
}

public sealed class RotateEffect : InstantSpellEffect<RotateEffectData>
{
    protected override void Apply(RotateEffectData data, SpellEffectArgs args)
    {
        // Target and TargetTile both mean the aimed tile, even if the target stands elsewhere. A
        // caster without a visual gives null, and nobody turns.
        var towards = data.RotateTo switch
        {
            EEffectTarget.Source => VisualOf(args.Caster)?.Transform.Position,
            EEffectTarget.Target or EEffectTarget.TargetTile => Grid.IndexToWorld(args.Target.TileTargeted),
            _ => throw new ArgumentOutOfRangeException(nameof(data.RotateTo), data.RotateTo, null),
        };
        if (towards is { } point)
        {
            VisualOf(args.EntityOf(data.EffectTarget))?.SetLookAtTarget(point, isInstant: false);
        }
    }
}
