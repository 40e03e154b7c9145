using System.Collections;

namespace Fennow.Game.Match.Spells.Effects;

/// <summary>An effect that is over as soon as it is played.</summary>
public abstract class InstantSpellEffect<TData> : BaseSpellEffect
    where TData : BaseSpellEffectData
{
    protected sealed override IEnumerator ApplyEffect_internal(SpellEffectArgs args)
    {
        Apply((TData)args.Data, args);
        yield break;
    }

    protected abstract void Apply(TData data, SpellEffectArgs args);
}
