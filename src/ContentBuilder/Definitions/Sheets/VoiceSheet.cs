/*
 * Builds the rows that tie a voice event of a character, and for casts also a spell, to a sound
 * id. The public RowsOf picks the characters from the set, and the private one lists each one's
 * general calls first, then a row for each spell it may cast.
 */
using Fennow.Game.Match.Entities;
using Fennow.Game.Presentation.Sound;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.ContentBuilder.Definitions.Sheets;

/// <summary>Gives every hero and hireling the calls of the creature that has its name among the voices.</summary>
internal static class VoiceSheet
{
    private static readonly VoEventId[] ofEverybody =
        [VoEventId.spawnGame, VoEventId.select, VoEventId.move, VoEventId.hurt, VoEventId.killingBlow, VoEventId.death];

    /// <summary>
    /// Characters without any stats pack day ids yield no rows.
    /// </summary>
    public static IEnumerable<SfxData> RowsOf(DefinitionSet set) => set.Entities.SelectMany(entry =>
        entry.Value is CharacterDefinition { StatsPackDayIds.Count: > 0 } character ? RowsOf(set, new EntityDefinitionId(entry.Name), character) : []);

    private static IEnumerable<SfxData> RowsOf(DefinitionSet set, EntityDefinitionId id, CharacterDefinition character)
    {
        // Cuts the last ten characters off the name without looking at them, so "KnightDefinition"
        // with "strike" gives "voice_Knight_strike". A name shorter than that suffix throws.
        SfxData Row(VoEventId happening, string call) => new(happening, id, new SoundId($"voice_{id.Name[..^"Definition".Length]}_{call}"));

        // Spells left unset are dropped, and one that serves both day and night gets a single row.
        IEnumerable<SfxData> Casts(IEnumerable<SpellId> spells, string call) =>
            spells.Where(static spell => spell.IsValid).Distinct().Select(spell => Row(VoEventId.castSpell, call) with { SpellId = spell });

        // Decides two things: only heroes get the spawnMenu call and a row for every spell of type
        // Card.
        var isHero = character.Type == EEntityType.Hero;
        return
        [
            .. (isHero ? ofEverybody.Append(VoEventId.spawnMenu) : ofEverybody).Select(happening => Row(happening, happening.Name)),
            .. Casts([character.MeleeBasicAttackDay, character.RangedBasicAttackDay, character.MeleeBasicAttackNight, character.RangedBasicAttackNight], "strike"),
            .. Casts(set.Abilities.Where(ability => ability.Value.HeroId == id).Select(static ability => ability.Value.ActiveAbilitySpell), "castspell"),

            // To a summons the hireling itself answers.
            .. Casts(set.Spells.Where(spell => isHero && spell.Value.SpellType == ESpellType.Card).Select(static spell => new SpellId(spell.Name)), "castspell"),
        ];
    }
}
