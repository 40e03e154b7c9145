using System.Collections;

namespace Fennow.Game.Match.Spells.Effects;

/// <summary>An effect that takes time: the target's next effect waits for it.</summary>
public abstract class TimedSpellEffect<TData> : BaseSpellEffect
    where TData : BaseSpellEffectData
{
    protected sealed override IEnumerator ApplyEffect_internal(SpellEffectArgs args) => Play((TData)args.Data, args);

    protected abstract IEnumerator Play(TData data, SpellEffectArgs args);
}
