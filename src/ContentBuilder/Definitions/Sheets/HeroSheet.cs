/*
 * Turns the rows of skins, abilities and heroes into definitions, joining each with its number at
 * the backend. A row without a number is reported through Numbers.Missing and left out, and the
 * rest go on. Heroes come last, because AddHero looks up the prefab of its day skin and the order
 * of its abilities among what the first two loops have added. The spell of an ability goes to
 * SpellSheet, and the stats of a hero to PieceSheet.
 */
using Fennow.ContentBuilder.Definitions.Authoring;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.ContentBuilder.Definitions.Sheets;

/// <summary>Makes the heroes with their skins and abilities.</summary>
internal static class HeroSheet
{
    /// <summary>Stands in where the backend names hero 0.</summary>
    private const string Placeholder = "Nobody";

    public static void AddTo(DefinitionSet set, PieceSheet pieces, SpellSheet spells)
    {
        foreach (var row in set.Folder.Rows("skins"))
        {
            AddSkin(set, row);
        }

        foreach (var row in set.Folder.Rows("abilities"))
        {
            AddAbility(set, spells, row);
        }

        foreach (var row in set.Folder.Rows("heroes"))
        {
            AddHero(set, pieces, row);
        }
    }

    private static void AddSkin(DefinitionSet set, Row row)
    {
        if (Numbers.Skin(row.Name) is not { } skin)
        {
            set.Folder.Findings.Add(Numbers.Missing(row));
            return;
        }

        set.Skins.Add(row.Name, row.Node.With(new { SkinId = skin.Id, HeroEntityId = skin.EntityDefinition }));
    }

    private static void AddAbility(DefinitionSet set, SpellSheet spells, Row row)
    {
        if (Numbers.Ability(row.Name) is not { } ability)
        {
            set.Folder.Findings.Add(Numbers.Missing(row));
            return;
        }

        // A row "Dash" with a spell gives the spell "DashSpell", which the ability names below;
        // without one, the ability has no active spell.
        var active = row.Node["spell"] is { } spell ? new Row($"{row.Name}Spell", spell) : null;
        if (active is not null)
        {
            spells.Add(active, ESpellType.Ability, medal: row.Name);
        }

        // AddHero reads Order back as the number of a hero's default ability.
        set.Abilities.Add(row.Name, row.Node.Without("spell")
            .With(new { HeroId = ability.EntityDefinition, Order = ability.BackendId, ActiveAbilitySpell = active?.Name }));
    }

    private static void AddHero(DefinitionSet set, PieceSheet pieces, Row row)
    {
        var definition = PieceSheet.DefinitionOf(row);
        var shown = row.Part("shown").With(new { DebugHeroId = row.Name, EntityDefinitionId = definition });
        var piece = row.Node.Without("levels", "shown", "loadout");
        // Taken before the lookup of a number, so this row needs none; it also gets no loadout and
        // no stats packs.
        if (row.Name == Placeholder)
        {
            set.Entities.Add(definition, piece);
            set.Heroes.Add(definition, shown.With(new { HeroId = new HeroId("0") }));
            return;
        }

        if (Numbers.Hero(definition) is not { } hero)
        {
            set.Folder.Findings.Add(Numbers.Missing(row));
            return;
        }

        var written = row.Part("loadout");
        set.Loadouts.Add(definition, written);
        // A loadout that is not found gives way to an empty one with invalid ids, so the hero is
        // still made.
        var loadout = set.Loadouts.Find(definition)?.Value ?? new Loadout();
        // The figure on the board is that of the default day skin, so a hero's own row need not
        // name a prefab.
        var figure = new { ObjectPrefab = set.Skins.Find(loadout.DaySkin.Name)?.Node["prefab"] };
        pieces.AddCharacter(row with { Node = piece.With(figure) }, set.Folder.LevelsOf(row) ?? 1);
        // Skins are passed on as written, abilities as their backend numbers.
        set.Heroes.Add(definition, shown.With(new
        {
            HeroId = hero.Id,
            DefaultDaySkin = written["daySkin"],
            DefaultNightSkin = written["nightSkin"],
            DefaultActiveAbility = set.Abilities[loadout.ActiveAbility]?.Order,
            DefaultPassiveAbility = set.Abilities[loadout.PassiveAbility]?.Order,
        }));
    }
}
