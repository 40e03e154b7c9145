namespace Fennow.Game.Match.Spells.Effects.Show;

/// <summary>Turns a unit towards something.</summary>
public sealed class RotateEffectData : SpellEffectData<RotateEffect>
{
    public EEffectTarget EffectTarget { get; init; }

    public EEffectTarget RotateTo { get; init; }
}
