/*
 * Judges one part of a definition by its own values, without looking at the rest of the set.
 * DefinitionRules.Check hands in the parts one by one, and Check tries three switches in turn:
 * values that contradict each other, values that are missing, and values that have no effect. The
 * first finding ends the search, so a part gives at most one, and a second fault shows only once
 * the first is mended. Whether a named definition exists is left to ReferenceRules.
 */
using Fennow.Engine.Assets;
using Fennow.Game.Match.Entities.Stats;
using Fennow.Game.Match.Spells.Abilities;
using Fennow.Game.Match.Spells.Effects.Board;
using Fennow.Game.Match.Spells.Effects.Casts;
using Fennow.Game.Match.Spells.Effects.Movement;
using Fennow.Game.Match.Spells.Effects.Show;
using Fennow.Game.Match.Spells.Effects.Statuses;
using Fennow.Game.Match.Spells.Targeting;
using Fennow.Game.Match.Status;
using Fennow.Game.Match.Status.Effects.Events;
using Fennow.Game.Match.Status.Effects.Movement;
using Fennow.Game.Presentation.Effects;

namespace Fennow.ContentBuilder.Definitions.Rules;

/// <summary>What single effects, tests and modifiers have to keep to, wherever they stand.</summary>
internal static class EffectRules
{
    /// <summary>
    /// Shared by both kinds of waiting effect. The two fields it names are those that Ends accepts,
    /// so they have to change together.
    /// </summary>
    private const string MustEnd = "Give its \"vfxArguments\" a \"duration\" or \"playOnce\".";

    /// <summary>Null when nothing is wrong with the part itself.</summary>
    public static Finding? Check(Part part) => Unsound(part) ?? Incomplete(part) ?? Idle(part);

    /// <summary>
    /// The first matching arm wins. Multipliers come in three notations: stackable and negative
    /// takes -1 up to but not including 0, stackable and positive takes the whole factor from 1,
    /// and not stackable takes the added fraction above 0 up to 1. So 1.5 passes when stackable and
    /// fails when not, while 0.5 does the reverse. A negative multiplier that does not stack is
    /// refused whatever its value.
    /// </summary>
    private static Finding? Unsound(Part part) => part.Value switch
    {
        TargetValidationSubBlock { OrValidation: [] } =>
            part.Fault("A block without tests accepts nobody.", "Add a test, or remove the block to accept everybody."),
        PlayVfxProjectileEffectData { UseSpeed: false, TravelTime: <= 0 } or PlayVfxProjectileEffectData { UseSpeed: true, Speed: <= 0 } =>
            part.Fault("The projectile has no flight time.", "Give it a \"travelTime\", or \"useSpeed\" and a \"speed\", above 0."),
        PlayVfxEffectData { WaitMode: EVfxWaitMode.WaitEnding } vfx when !Ends(vfx.VfxArguments) =>
            part.Fault("The spell waits for an effect that never ends.", MustEnd),
        PlayVfxOrientedAoeFromOriginEffectData { WaitMode: EVfxWaitMode.WaitEnding } vfx when !Ends(vfx.VfxArguments) =>
            part.Fault("The spell waits for an effect that never ends.", MustEnd),
        StatusData { Stackable: true, StatusGroupId.IsValid: false } =>
            part.Fault("stackable", "Only statuses of one group stack.", "Add a \"statusGroupId\"."),
        StatusData { HasDuration: true, Duration: 0 } or StatusData { HasDuration: false, AuthoredDuration: > 0 } =>
            part.Fault("duration", "\"hasDuration\" and \"duration\" disagree.", "Give both or neither."),
        StatModifier { Type: EModifierType.Multiplier, IsNegative: true } and not { Stackable: true, ModifierValue: < 0 and >= -1 } =>
            part.Fault(
                "modifierValue", "This does not lower the stat as it says.",
                "Write -0.25 for a quarter less, and make it \"stackable\"."),
        StatModifier { Type: EModifierType.Multiplier, IsNegative: false, Stackable: true, ModifierValue: < 1 } =>
            part.Fault(
                "modifierValue", "A stackable multiplier holds the whole factor.",
                "Write 1.5 for half as much again, or -0.25 with \"isNegative\" for a quarter less."),
        StatModifier { Type: EModifierType.Multiplier, Stackable: false, ModifierValue: > 1 or <= 0 } =>
            part.Fault(
                "modifierValue", "A multiplier that does not stack holds only the fraction that is added.",
                "Write 0.5 for half as much again."),
        HirelingDeathEffectData death when death.SpellToCast is not [{ IsValid: true }, { IsValid: true }] =>
            part.Fault("spellToCast", "A player has two hirelings.", "Name a spell for each of them."),
        _ => null,
    };

    /// <summary>
    /// An identifier that was left out is not valid, and ReferenceRules passes over those, so the
    /// ones an effect cannot do without are caught here. Some depend on another field: removing a
    /// status needs no "statusId" when it removes all.
    /// </summary>
    private static Finding? Incomplete(Part part)
    {
        // These are the names to write in the definition, which can differ from the property:
        // ActiveAbilitySpell is reported as "spell".
        var missing = part.Value switch
        {
            ApplyStatusEffectData { StatusId.IsValid: false } or ApplyStatusOnUnitSpawnData { StatusId.IsValid: false }
                or RemoveStatusEffectData { RemoveAll: false, StatusId.IsValid: false } => "statusId",
            CastSpellEffectData { SpellId.IsValid: false } or CastSecondarySpellEffectData { SpellId.IsValid: false } => "spellId",
            CreateEntityEffectData { ToCreateId.IsValid: false } => "toCreateId",
            GuardZoneStatusEffectData { GuardSpell.IsValid: false } => "guardSpell",
            ApplyStatusAbilityEffectData { Status.IsValid: false } => "status",
            AbilityDefinition { ActivationType: ESpellActivationType.Active, ActiveAbilitySpell.IsValid: false } => "spell",
            AbilityDefinition { ActivationType: ESpellActivationType.Passive, AbilityEffects: [] } => "abilityEffects",
            _ => null,
        };
        // The missing field has no place of its own, so the finding points at the object that
        // lacks it.
        return missing is null ? null : part.Fault("This has nothing to work with.", $"Add \"{missing}\".");
    }

    /// <summary>
    /// Enum values arrive here as parts of their own, because Part also adds the single values that
    /// properties and lists hold. That is why a restriction can be matched directly, without its
    /// status.
    /// </summary>
    private static Finding? Idle(Part part) => part.Value switch
    {
        RevealCursesEffectData or ApplyGlobalStatusEffectData or LeapToTileEffectData => part.Fault(
            "This effect does nothing.",
            "Remove it."),
        StatModifier { IsRegen: true } => part.Fault("isRegen", "Nothing applies regeneration.", "Heal with an EventStatusEffectData."),
        EStatusRestriction.NoTrapSpell or EStatusRestriction.NoPickUpCollectable
            or EStatusRestriction.PassThroughtUnit => part.Fault($"Nothing in a match asks for {part.Value}.", "Remove it."),
        _ => null,
    };

    /// <summary>
    /// Either one is enough: an effect that plays once ends even with a duration of 0.
    /// </summary>
    private static bool Ends(VfxArguments arguments) => arguments.PlayOnce || arguments.Duration > 0;
}
