using System.Text.Json.Serialization;

namespace Fennow.Game.Match.Spells.Abilities;

/// <summary>What a passive ability does. Every kind stands in this table.</summary>
[JsonDerivedType(typeof(ApplyStatusAbilityEffectData), nameof(ApplyStatusAbilityEffectData))]
[JsonDerivedType(typeof(AutoCastSpellAbilityEffectData), nameof(AutoCastSpellAbilityEffectData))]
[JsonDerivedType(typeof(ReplaceBaseAttackAbilityEffectData), nameof(ReplaceBaseAttackAbilityEffectData))]
public abstract class BaseAbilityEffectData
{
    public abstract BaseAbilityEffect GetHandler();
}
