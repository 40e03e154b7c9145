namespace Fennow.Game.Match.Spells.Effects;

/// <summary>Turns a unit towards something.</summary>
public sealed class RotateEffectData : BaseSpellEffectData
{
    public EEffectTarget EffectTarget { get; init; }

    public EEffectTarget RotateTo { get; init; }
}
