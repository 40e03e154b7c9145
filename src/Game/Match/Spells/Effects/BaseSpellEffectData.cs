/*
 * Gives all effect settings a common base and lets System.Text.Json tell their kinds apart. On
 * reading, the type discriminator in the JSON picks the class; on writing, the name from the table
 * is put there. These names come from nameof, so renaming a class also changes the name that
 * stored definitions must use. By default, a kind that is missing from the table fails when it is
 * written or read as this base type. Once loaded, an effect is played through GetHandler and
 * described through GetSpellEffectInfo, which gives no lines unless a kind overrides it.
 */
using System.Text.Json.Serialization;
using Fennow.Game.Match.Spells.Effects.Board;
using Fennow.Game.Match.Spells.Effects.Casts;
using Fennow.Game.Match.Spells.Effects.Damage;
using Fennow.Game.Match.Spells.Effects.Movement;
using Fennow.Game.Match.Spells.Effects.Show;
using Fennow.Game.Match.Spells.Effects.Statuses;
using Fennow.Game.Match.Spells.Info;

namespace Fennow.Game.Match.Spells.Effects;

/// <summary>What a spell does, as its definition says it. Every kind stands in this table.</summary>
[JsonDerivedType(typeof(AddManaEffectData), nameof(AddManaEffectData))]
[JsonDerivedType(typeof(ApplyDamageAoeEffectData), nameof(ApplyDamageAoeEffectData))]
[JsonDerivedType(typeof(ApplyDamageEffectData), nameof(ApplyDamageEffectData))]
[JsonDerivedType(typeof(ApplyGlobalStatusEffectData), nameof(ApplyGlobalStatusEffectData))]
[JsonDerivedType(typeof(ApplyHealingEffectData), nameof(ApplyHealingEffectData))]
[JsonDerivedType(typeof(ApplyHirelingDamageEffectData), nameof(ApplyHirelingDamageEffectData))]
[JsonDerivedType(typeof(ApplyLifeDrainEffectData), nameof(ApplyLifeDrainEffectData))]
[JsonDerivedType(typeof(ApplyManaDrainEffectData), nameof(ApplyManaDrainEffectData))]
[JsonDerivedType(typeof(ApplyStatusEffectData), nameof(ApplyStatusEffectData))]
[JsonDerivedType(typeof(AwakeMinionEffectData), nameof(AwakeMinionEffectData))]
[JsonDerivedType(typeof(CastSecondarySpellEffectData), nameof(CastSecondarySpellEffectData))]
[JsonDerivedType(typeof(CastSpellEffectData), nameof(CastSpellEffectData))]
[JsonDerivedType(typeof(CreateEntityEffectData), nameof(CreateEntityEffectData))]
[JsonDerivedType(typeof(DestroyEntityEffectData), nameof(DestroyEntityEffectData))]
[JsonDerivedType(typeof(LeapToTileEffectData), nameof(LeapToTileEffectData))]
[JsonDerivedType(typeof(LockCardEffectData), nameof(LockCardEffectData))]
[JsonDerivedType(typeof(ModifyTimeEffectData), nameof(ModifyTimeEffectData))]
[JsonDerivedType(typeof(PewpewpewEffectData), nameof(PewpewpewEffectData))]
[JsonDerivedType(typeof(PickupCollectablesEffectData), nameof(PickupCollectablesEffectData))]
[JsonDerivedType(typeof(PlayAnimationEffectData), nameof(PlayAnimationEffectData))]
[JsonDerivedType(typeof(PlayClockCycleSoundEffectData), nameof(PlayClockCycleSoundEffectData))]
[JsonDerivedType(typeof(PlaySoundEffectData), nameof(PlaySoundEffectData))]
[JsonDerivedType(typeof(PlayVfxEffectData), nameof(PlayVfxEffectData))]
[JsonDerivedType(typeof(PlayVfxLinkEffectData), nameof(PlayVfxLinkEffectData))]
[JsonDerivedType(typeof(PlayVfxOrientedAoeFromOriginEffectData), nameof(PlayVfxOrientedAoeFromOriginEffectData))]
[JsonDerivedType(typeof(PlayVfxProjectileEffectData), nameof(PlayVfxProjectileEffectData))]
[JsonDerivedType(typeof(PullToCasterEffectData), nameof(PullToCasterEffectData))]
[JsonDerivedType(typeof(PushFromCasterEffectData), nameof(PushFromCasterEffectData))]
[JsonDerivedType(typeof(RegisterActionEffectData), nameof(RegisterActionEffectData))]
[JsonDerivedType(typeof(RemoveStatusEffectData), nameof(RemoveStatusEffectData))]
[JsonDerivedType(typeof(RevealCursesEffectData), nameof(RevealCursesEffectData))]
[JsonDerivedType(typeof(RevealTrapsEffectData), nameof(RevealTrapsEffectData))]
[JsonDerivedType(typeof(RotateEffectData), nameof(RotateEffectData))]
[JsonDerivedType(typeof(ShoveEntityEffectData), nameof(ShoveEntityEffectData))]
[JsonDerivedType(typeof(SwapEntitiesPositionEffectData), nameof(SwapEntitiesPositionEffectData))]
[JsonDerivedType(typeof(TeleportEntityEffectData), nameof(TeleportEntityEffectData))]
[JsonDerivedType(typeof(TeleportEntityToPortalEffectData), nameof(TeleportEntityToPortalEffectData))]
[JsonDerivedType(typeof(TriggerOnTileEnterEffectData), nameof(TriggerOnTileEnterEffectData))]
[JsonDerivedType(typeof(WaitForAnimationEventEffectData), nameof(WaitForAnimationEventEffectData))]
[JsonDerivedType(typeof(WaiterEffectData), nameof(WaiterEffectData))]
public abstract class BaseSpellEffectData
{
    // Links the settings to the code that plays them. CastPipeline asks for the handler once for
    // each effect on each target, so two effects on three targets make six calls in a wave.
    // CastForecast asks as well, to learn the hit without playing it. The settings reach the
    // handler through SpellEffectArgs, so an implementation may return one shared instance as long
    // as that keeps nothing about a cast. Neither caller checks for null, so a kind has to return
    // a handler even if its effect does nothing.
    public abstract BaseSpellEffect GetHandler();

    /// <summary>Its lines in the description of the spell.</summary>
    /// <param name="infos">Describes the spells and statuses that the effect brings about.</param>
    public virtual IEnumerable<SpellEffectInfo> GetSpellEffectInfo(ISpellInfoSystem infos) => [];
}
