namespace Fennow.Game.Match.Spells.Effects.Show;

/// <summary>Turns a unit towards something.</summary>
public sealed class RotateEffectData : SpellEffectData<RotateEffect>
{
    public EEffectTarget EffectTarget { get; init; }

    public EEffectTarget RotateTo { get; init; }
}

public sealed class RotateEffect : InstantSpellEffect<RotateEffectData>
{
    protected override void Apply(RotateEffectData data, SpellEffectArgs args)
    {
        var towards = data.RotateTo == EEffectTarget.Source ? VisualOf(args.Caster)?.Transform.Position : Grid.IndexToWorld(args.Target.TileTargeted);
        if (towards is { } point)
        {
            VisualOf(args.EntityOf(data.EffectTarget))?.SetLookAtTarget(point, isInstant: false);
        }
    }
}
