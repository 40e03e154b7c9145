using System.Text.Json.Serialization;
using Fennow.Game.Match.Spells.Info;
using Fennow.Game.Match.Status.Effects.Events;
using Fennow.Game.Match.Status.Effects.Modifiers;
using Fennow.Game.Match.Status.Effects.Movement;
using Fennow.Game.Match.Status.Effects.Visual;

namespace Fennow.Game.Match.Status.Effects;

/// <summary>What a status does. Every kind stands in this table.</summary>
[JsonDerivedType(typeof(AddRestrictionStatusEffectData), nameof(AddRestrictionStatusEffectData))]
[JsonDerivedType(typeof(ApplyHealingOnAttackStatusEffectData), nameof(ApplyHealingOnAttackStatusEffectData))]
[JsonDerivedType(typeof(ApplyStatusOnUnitSpawnData), nameof(ApplyStatusOnUnitSpawnData))]
[JsonDerivedType(typeof(BackdraftStatusEffectData), nameof(BackdraftStatusEffectData))]
[JsonDerivedType(typeof(EventStatusEffectData), nameof(EventStatusEffectData))]
[JsonDerivedType(typeof(FlightGogglesStatusEffectData), nameof(FlightGogglesStatusEffectData))]
[JsonDerivedType(typeof(GuardZoneStatusEffectData), nameof(GuardZoneStatusEffectData))]
[JsonDerivedType(typeof(HirelingDeathEffectData), nameof(HirelingDeathEffectData))]
[JsonDerivedType(typeof(ModifyDamageReceivedStatusEffectData), nameof(ModifyDamageReceivedStatusEffectData))]
[JsonDerivedType(typeof(ModifyGridBypassFlagsStatusEffectData), nameof(ModifyGridBypassFlagsStatusEffectData))]
[JsonDerivedType(typeof(ModifyHealingReceivedStatusEffectData), nameof(ModifyHealingReceivedStatusEffectData))]
[JsonDerivedType(typeof(MovementTypeEffectData), nameof(MovementTypeEffectData))]
[JsonDerivedType(typeof(OnStatusEffectData), nameof(OnStatusEffectData))]
[JsonDerivedType(typeof(ReflectDamageOnAttackStatusEffectData), nameof(ReflectDamageOnAttackStatusEffectData))]
[JsonDerivedType(typeof(ReflectDamageOnDefenseStatusEffectData), nameof(ReflectDamageOnDefenseStatusEffectData))]
[JsonDerivedType(typeof(ShieldStatusEffectData), nameof(ShieldStatusEffectData))]
[JsonDerivedType(typeof(SniperSkunkStatusEffectData), nameof(SniperSkunkStatusEffectData))]
[JsonDerivedType(typeof(SpellCostModifierEffectData), nameof(SpellCostModifierEffectData))]
[JsonDerivedType(typeof(StatsModifierStatusEffectData), nameof(StatsModifierStatusEffectData))]
[JsonDerivedType(typeof(TheLastBreathStatusEffectData), nameof(TheLastBreathStatusEffectData))]
[JsonDerivedType(typeof(UpdateGuardZoneEffectData), nameof(UpdateGuardZoneEffectData))]
[JsonDerivedType(typeof(VfxStatusEffectData), nameof(VfxStatusEffectData))]
public abstract class BaseStatusEffectData
{
    /// <summary>Its lines in the description of a spell that applies the status.</summary>
    public virtual IEnumerable<SpellEffectInfo> GetSpellEffectInfo(ISpellInfoSystem infos) => [];

    /// <summary>The live effect that does this for one status.</summary>
    internal abstract BaseStatusEffect CreateEffect(CompositeStatus status);
}
