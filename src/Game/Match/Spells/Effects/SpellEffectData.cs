namespace Fennow.Game.Match.Spells.Effects;

/// <summary>The settings of a kind of effect, tied to the one handler that plays them.</summary>
public abstract class SpellEffectData<THandler> : BaseSpellEffectData
    where THandler : BaseSpellEffect, new()
{
    private static readonly THandler handler = new();

    public sealed override BaseSpellEffect GetHandler() => handler;
}
