/*
 * Yields a finding for each spell whose fields do not agree with one another or with the entity or
 * further spell they name. The public method hands each spell over twice: as the read value, which
 * the conditions test, and as its node, which tells where the fault lies. The tests are
 * independent, so one spell can yield several findings. All of it is lazy and runs only while the
 * caller enumerates.
 */
using Fennow.ContentBuilder.Definitions.Authoring;
using Fennow.Engine.Assets;
using Fennow.Game.Match.Spells;
using Fennow.Game.Match.Spells.Effects.Board;
using Fennow.Game.Match.Spells.Effects.Casts;
using Fennow.Game.Match.Spells.Effects.Movement;
using Fennow.Game.Match.Spells.Effects.Show;
using Fennow.Game.Match.Spells.Targeting;
using Fennow.Protocol.Match;

namespace Fennow.ContentBuilder.Definitions.Rules;

/// <summary>What aiming and casting take for granted of a spell as a whole.</summary>
internal static class SpellRules
{
    public static IEnumerable<Finding> Check(DefinitionSet set) => set.Spells.SelectMany(spell => Check(set, spell.Value, spell.Node));

    private static IEnumerable<Finding> Check(DefinitionSet set, SpellDefinition spell, Node node)
    {
        // Only a spell that picks valid targets, adds none to them and shoves nobody can do
        // without an area.
        var needsArea = spell.TargetingMethod != ETargetingMode.ValidTargets
            || spell.AdditionalTargets != EAdditionalTargets.None
            || spell.GetSpellEffectData<ShoveEntityEffectData>() is not null;
        if (needsArea && !spell.AoePattern.IsValid)
        {
            yield return node.Origin.Fault(
                "A spell that is aimed at tiles, leaps on or shoves needs an area.",
                "Add \"aoePattern\"; \"Single\" is just the tile.");
        }

        if (spell.SpellType != ESpellType.None && !spell.CastPattern.IsValid)
        {
            yield return node.Origin.Fault("The spell cannot be aimed anywhere.", "Add \"castPattern\".");
        }

        // Null both for a spell that creates nothing and for an unknown entity; either then counts
        // as no summons.
        var created = spell.GetSpellEffectData<CreateEntityEffectData>() is { } create ? set.Entities[create.ToCreateId] : null;
        var summons = created?.Type == EEntityType.Hireling;
        // Faults both ways: a Card that creates a hireling, and a Minion spell that creates none.
        if (summons != (spell.SpellType == ESpellType.Minion))
        {
            yield return node.Origin.Fault(
                "Hirelings come by their own cards only, and those must summon them.",
                "Let the first CreateEntityEffectData of a hireling's spell, and of no other, name a hireling.");
        }

        if (spell.SpellType == ESpellType.Minion && spell.TileValidation.ValidationType != ETileValidation.CanSummonMinion)
        {
            yield return node.At("tileValidation").Fault(
                "A hireling could be summoned where it cannot stand.",
                "Write \"CanSummonMinion\".");
        }

        // An id that finds no spell passes here without a finding; only a spell that exists is
        // judged by its type and cast pattern.
        if (spell.GetSpellEffectData<CastSecondarySpellEffectData>() is { SpellId.IsValid: true } further
            && set.Spells[further.SpellId] is { } and not { SpellType: ESpellType.None, CastPattern.IsValid: true })
        {
            yield return node.Origin.Fault(
                $"The player cannot aim {further.SpellId} as a further spell.",
                "Name a spell with a \"castPattern\" that is no card, summons, ability or attack.");
        }

        // Looks leaves out the "caster" steps of such spells, so a wait found here comes from the
        // spell itself or from the look's "tile" or "target" steps.
        if (spell.SpellType == ESpellType.None && spell.BaseSpellEffects.Concat(spell.SpellEffects).Any(effect => effect is WaitForAnimationEventEffectData))
        {
            yield return node.Origin.Fault(
                "A spell of a trap, a status or a collectible waits for an animation.",
                "Choose a look that waits in its \"caster\" steps only.");
        }
    }
}
