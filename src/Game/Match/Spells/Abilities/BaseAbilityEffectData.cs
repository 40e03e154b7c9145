using System.Collections;
using System.Text.Json.Serialization;
using Fennow.Engine.Tasks;
using Fennow.Game.Match.Entities;

namespace Fennow.Game.Match.Spells.Abilities;

/// <summary>What a passive ability does. Every kind stands in this table.</summary>
[JsonDerivedType(typeof(ApplyStatusAbilityEffectData), nameof(ApplyStatusAbilityEffectData))]
[JsonDerivedType(typeof(AutoCastSpellAbilityEffectData), nameof(AutoCastSpellAbilityEffectData))]
[JsonDerivedType(typeof(ReplaceBaseAttackAbilityEffectData), nameof(ReplaceBaseAttackAbilityEffectData))]
public abstract class BaseAbilityEffectData
{
    public abstract BaseAbilityEffect GetHandler();
}

/// <summary>Switches one effect of a passive ability on or off. It is asked again and again, also when nothing changes.</summary>
public abstract class BaseAbilityEffect
{
    protected static IEntityModule Entities => GamePlayEngine.Module<IEntityModule>();

    /// <summary>A task of its own: an error in it is logged, and the other abilities go on.</summary>
    public FrameTask ApplyEffect(AbilityEffectArgs args) => GamePlayEngine.CoroutineRunner(ApplyEffect_internal(args));

    /// <inheritdoc cref="ApplyEffect"/>
    public FrameTask RemoveEffect(AbilityEffectArgs args) => GamePlayEngine.CoroutineRunner(RemoveEffect_internal(args));

    protected abstract IEnumerator ApplyEffect_internal(AbilityEffectArgs args);

    protected virtual IEnumerator RemoveEffect_internal(AbilityEffectArgs args)
    {
        yield break;
    }
}
