/*
 * Looks names up in IdMappingTables and returns the first match, so that the sheets can report a
 * row without a number through Missing and skip it.
 */
using Fennow.ContentBuilder.Definitions.Authoring;
using Fennow.Engine.Assets;
using Fennow.Protocol.Identifiers;

namespace Fennow.ContentBuilder.Definitions.Sheets;

/// <summary>Finds by name what has a number at the backend; null for what has none.</summary>
internal static class Numbers
{
    public static IdMapping.SpellDefinition? Card(string name) => IdMappingTables.Spells.FirstOrDefault(card => card.Id == name);

    /// <summary>
    /// Entries with an invalid id are passed over before names are compared.
    /// </summary>
    public static IdMapping.AbilityDefinition? Ability(string name) =>
        IdMappingTables.Abilities.FirstOrDefault(ability => ability.Id.IsValid && ability.Id.Name == name);

    public static IdMapping.SkinDefinition? Skin(string name) => IdMappingTables.Skins.FirstOrDefault(skin => skin.Id.Name == name);

    /// <summary>
    /// Takes the name of the entity definition, as PieceSheet.DefinitionOf makes it, not that of
    /// the row.
    /// </summary>
    public static IdMapping.HeroDefinition? Hero(string definition) =>
        IdMappingTables.Heroes.FirstOrDefault(hero => hero.EntityDefinition.Name == definition);

    public static Finding Missing(Row row) =>
        row.Node.Origin.Fault($"\"{row.Name}\" has no number at the backend.", $"Add it at the end of its list in {nameof(IdMappingTables)}.");
}
