namespace Fennow.Game.Match.Spells.Effects;

/// <summary>The handler of the kinds that definitions may name, but that do nothing.</summary>
public sealed class NoEffect : InstantSpellEffect<BaseSpellEffectData>
{
    protected override void Apply(BaseSpellEffectData data, SpellEffectArgs args)
    {
    }
}
