using Fennow.Game.Match.Entities;
using Fennow.Game.Presentation.Sound;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.ContentBuilder.Definitions.Sheets;

/// <summary>Gives every hero and hireling the calls of the creature that has its name among the voices.</summary>
internal static class VoiceSheet
{
    private static readonly VoEventId[] OfEverybody =
        [VoEventId.spawnGame, VoEventId.select, VoEventId.move, VoEventId.hurt, VoEventId.killingBlow, VoEventId.death];

    public static IEnumerable<SfxData> RowsOf(DefinitionSet set) => set.Entities.SelectMany(entry =>
        entry.Value is CharacterDefinition { StatsPackDayIds.Count: > 0 } character ? RowsOf(set, new EntityDefinitionId(entry.Name), character) : []);

    private static IEnumerable<SfxData> RowsOf(DefinitionSet set, EntityDefinitionId id, CharacterDefinition character)
    {
        SfxData Row(VoEventId call) => new(call, id, new SoundId($"voice_{id.Name[..^"Definition".Length]}_{call.Name}"));

        SfxData Cast(SpellId spell, bool isRoutine) => Row(VoEventId.castSpell) with { SpellId = spell, IsRoutine = isRoutine };

        var isHero = character.Type == EEntityType.Hero;
        IEnumerable<SpellId> Cards(ESpellType type) => set.Spells.Where(spell => isHero && spell.Value.SpellType == type).Select(static spell => new SpellId(spell.Name));

        // To a summons the hireling itself answers.
        SpellId[] routine =
        [
            character.MeleeBasicAttackDay, character.RangedBasicAttackDay, character.MeleeBasicAttackNight, character.RangedBasicAttackNight,
            .. Cards(ESpellType.Minion),
        ];
        SpellId[] special = [.. set.Abilities.Where(ability => ability.Value.HeroId == id).Select(ability => ability.Value.ActiveAbilitySpell), .. Cards(ESpellType.Card)];
        return
        [
            .. (isHero ? OfEverybody.Append(VoEventId.spawnMenu) : OfEverybody).Select(call => Row(call) with { IsRoutine = call == VoEventId.move || call == VoEventId.hurt }),
            .. routine.Where(static spell => spell.IsValid).Distinct().Select(spell => Cast(spell, isRoutine: true)),
            .. special.Where(static spell => spell.IsValid).Distinct().Select(spell => Cast(spell, isRoutine: false)),
        ];
    }
}
