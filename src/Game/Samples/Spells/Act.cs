/*
 * Pairs the id of a spell, status, trap or effect with its kind and with the unit that casts it,
 * and builds the list of all acts from the game's databases. The kind decides how SpellStage reads
 * the id again when it plays the act. What belongs to no particular unit is given to the hero of
 * the setup.
 */
using Fennow.Game.Definitions;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Status.Effects.Visual;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Samples.Spells;

/// <summary>One thing that the <see cref="SpellStage"/> can show.</summary>
/// <param name="Id">Of its spell, status, trap or effect.</param>
internal sealed record Act(EActKind Kind, string Id, EntityDefinitionId Caster)
{
    /// <summary>Names of their own for the two changes of the day.</summary>
    public const string Nightfall = "Nightfall", Daybreak = "Daybreak";

    /// <summary>As the files of the definitions call it.</summary>
    public string Name => Id.EndsWith("Spell", StringComparison.Ordinal) ? Id[..^"Spell".Length] : Id.Replace("Definition", "").Replace("01", "");

    /// <summary>All that the game has, at the first level.</summary>
    public static IReadOnlyList<Act> AllOf(IDatabasesModule databases, SpellSampleSetup setup)
    {
        // Filtered once, for both the cards and the attacks below. Abilities and traps are taken
        // without this test of the level.
        SpellId[] spells = [.. databases.Spells.Keys.Where(static id => IsFirstLevel(id.Name))];
        return
        [
            .. from id in spells
               where databases.Spells[id].SpellType is ESpellType.Card or ESpellType.Minion
               select new Act(EActKind.Card, id.Name, setup.Hero),
            .. from id in databases.Abilities.Keys
               let ability = databases.Abilities[id].Ability
               where ability.ActiveAbilitySpell.IsValid
               select new Act(EActKind.Ability, ability.ActiveAbilitySpell.Name, ability.HeroId),
            .. from id in spells
               where databases.Spells[id].SpellType == ESpellType.Attack
               select new Act(EActKind.Attack, id.Name, databases.Entities.Keys.LastOrDefault(unit => Shoots(databases.Entities[unit], id), setup.Hero)),
            .. from id in databases.Status.Keys
               where IsFirstLevel(id.Name) && databases.Status[id].StatusEffectsData.OfType<VfxStatusEffectData>().Any()
               select new Act(EActKind.Status, id.Name, setup.Hero),
            .. from id in databases.Entities.Keys
               where databases.Entities[id].Type == EEntityType.Trap
               select new Act(EActKind.Trap, id.Name, setup.Hero),
            .. new[] { Nightfall, Daybreak }.Select(id => new Act(EActKind.Other, id, setup.Hero)),
            .. setup.Others.Select(id => new Act(EActKind.Other, id.Name, setup.Hero)),
        ];
    }

    /// <summary>
    /// A name without a digit at its end counts as first level, and so does one ending in 01:
    /// "Frost" and "Frost01" pass, "Frost02" and "Frost10" do not. The name must not be empty.
    /// </summary>
    private static bool IsFirstLevel(string name) => !char.IsAsciiDigit(name[^1]) || name.EndsWith("01", StringComparison.Ordinal);

    /// <summary>
    /// Either the day or the night attack is enough. Pieces that are no characters never match, and
    /// when nothing matches, AllOf falls back to the hero.
    /// </summary>
    private static bool Shoots(EntityDefinition piece, SpellId attack) =>
        piece is CharacterDefinition unit && (unit.RangedBasicAttackDay == attack || unit.RangedBasicAttackNight == attack);
}
