/*
 * Makes the build step that turns authored definitions into the game's databases and the services'
 * catalogue. Create only describes the step; the work is done in Write, which reads the set,
 * checks it and then writes one compact file for each entry of Assets, followed by the catalogue.
 */
using Fennow.ContentBuilder.Building;
using Fennow.ContentBuilder.Checks;
using Fennow.ContentBuilder.Definitions.Authoring;
using Fennow.ContentBuilder.Definitions.Rules;
using Fennow.ContentBuilder.Definitions.Sheets;
using Fennow.Engine.Assets;
using Fennow.Game.Definitions;
using Fennow.Game.Meta.Collection.Cards;
using Fennow.Game.Meta.Collection.Heroes;
using Fennow.Game.Presentation.Sound;
using Fennow.Protocol.Json;

namespace Fennow.ContentBuilder.Definitions;

/// <summary>Writes the databases for the game and the catalogue for the services. Definitions that break a rule end the build.</summary>
internal static class DefinitionStep
{
    /// <summary>
    /// The sources are listed at once, when the step is made, but read only when it runs. The
    /// module version ids change with the code of the two assemblies, and so do the facts.
    /// </summary>
    public static BuildStep Create(string content) => new("definitions", Sources(content), output => Write(new FolderSource(content), output))
    {
        // The numbers of cards and the records that are filled belong to other programs than the builder.
        Facts = $"{typeof(DatabasesModule).Module.ModuleVersionId} {typeof(JSonConverter).Module.ModuleVersionId}",
    };

    /// <summary>
    /// Takes in all subfolders. The file system promises no order, so an ordinal sort keeps the
    /// list the same on every machine.
    /// </summary>
    public static IReadOnlyList<string> Sources(string content) =>
        [.. Directory.GetFiles(Path.Combine(content, DefinitionFolder.Name), "*.json", SearchOption.AllDirectories).Order(StringComparer.Ordinal)];

    private static void Write(IContentSource content, StepOutput output)
    {
        var set = DefinitionSet.Read(content);
        // Must stay ahead of the writing: a single finding throws, and no file of a broken set is
        // put out. The catalogue's lookups also count on a checked set.
        ContentException.ThrowIfAny(DefinitionRules.Check(set));
        foreach (var (name, asset) in Assets(set))
        {
            // A node cannot be made without an origin, so the balancing's is borrowed; compact
            // text shows none, and the choice leaves no trace in the file.
            File.WriteAllText(output.File($"{DefinitionFolder.Name}/{name}.json"), NodeText.Compact(Node.Of(set.Balancing.Node.Origin, asset)));
        }

        File.WriteAllText(output.File("services/catalogue.json"), JSonConverter.ToJSon(CatalogueMaker.Make(set)));
    }

    /// <summary>
    /// Each key becomes a file name, such as MapDatabase.json, and the value its content. Most
    /// entries pass on the authored nodes rather than the values read from them. The card legend is
    /// special: its own node is extended by the list of cards.
    /// </summary>
    private static Dictionary<string, object> Assets(DefinitionSet set) => new()
    {
        [nameof(AbilityDatabase)] = new { Database = set.Abilities.Select(entry => new { Id = entry.Name, Ability = entry.Node }) },
        [nameof(EntityDefinitionDatabase)] = new { Database = set.Entities.Select(entry => new { Id = entry.Name, Definition = entry.Node }) },
        [nameof(GridPatternDatabase)] = new { Database = set.Patterns.Select(entry => new { Id = entry.Name, Pattern = entry.Node }) },
        [nameof(MapDatabase)] = new { Data = set.Maps.Select(entry => new { Id = entry.Name, Map = entry.Node }) },
        [nameof(SkinDatabase)] = new { Entries = set.Skins.Select(entry => entry.Node) },
        [nameof(SpellDatabase)] = new { Database = set.Spells.Select(entry => new { Id = entry.Name, Spell = entry.Node }) },
        [nameof(StatsDatabase)] = new { Database = set.Stats.Select(entry => new { Id = entry.Name, StatsPack = entry.Node }) },
        [nameof(StatusDatabase)] = new { Database = set.Statuses.Select(entry => new { Id = entry.Name, Definition = entry.Node }) },
        [nameof(TierDatabase)] = new { Entries = set.Tiers.Select(entry => entry.Node) },
        [nameof(CardModuleConfig)] = set.CardLegend.Node.With(new { CardsDefinition = set.Cards.Select(entry => entry.Node) }),
        [nameof(HeroModuleConfig)] = new { HeroesDefinition = set.Heroes.Select(entry => entry.Node) },
        [nameof(SfxModuleConfig)] = new SfxModuleConfig([.. VoiceSheet.RowsOf(set)]),
        [nameof(GameBalancingConfig)] = set.Balancing.Node,
    };
}
