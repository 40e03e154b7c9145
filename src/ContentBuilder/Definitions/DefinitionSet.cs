/*
 * Gathers all definitions in tables, plus four files that are each read as one value. The private
 * constructor makes the tables empty and reads those four files; Read then lets the sheets fill
 * the tables in a fixed order. All tables share one folder, where faults pile up, so a bad row is
 * left out and reading goes on, whereas a bad whole file ends it.
 */
using Fennow.ContentBuilder.Checks;
using Fennow.ContentBuilder.Definitions.Authoring;
using Fennow.ContentBuilder.Definitions.Sheets;
using Fennow.Engine.Assets;
using Fennow.Game.Definitions;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Stats;
using Fennow.Game.Match.Spells;
using Fennow.Game.Match.Spells.Abilities;
using Fennow.Game.Match.Status;
using Fennow.Game.Meta.Collection.Cards;
using Fennow.Game.Meta.Collection.Heroes;

namespace Fennow.ContentBuilder.Definitions;

/// <summary>Every definition of the game, at every level, made from the authored files.</summary>
internal sealed class DefinitionSet
{
    private DefinitionSet(DefinitionFolder folder)
    {
        // Has to come first, because Whole below reads through this property.
        Folder = folder;
        Abilities = new(folder);
        Entities = new(folder);
        Patterns = new(folder);
        Maps = new(folder);
        Skins = new(folder);
        Spells = new(folder);
        Stats = new(folder);
        Statuses = new(folder);
        Tiers = new(folder);
        Cards = new(folder);
        Discoveries = new(folder);
        Heroes = new(folder);
        Loadouts = new(folder);
        Opponents = new(folder);
        Balancing = Whole<GameBalancingConfig>("balancing");
        CardLegend = Whole<CardModuleConfig>("card-legend");
        Services = Whole<ServicesSheet>("services");
        BotNames = Whole<string[]>("bot-names");
    }

    public DefinitionFolder Folder { get; }

    public Table<AbilityDefinition> Abilities { get; }

    public Table<EntityDefinition> Entities { get; }

    public Table<GridPattern> Patterns { get; }

    public Table<MapData> Maps { get; }

    public Table<SkinDatabaseEntry> Skins { get; }

    public Table<SpellDefinition> Spells { get; }

    public Table<StatsPack> Stats { get; }

    public Table<StatusDefinition> Statuses { get; }

    public Table<TierEntry> Tiers { get; }

    public Table<CardDefinition> Cards { get; }

    /// <summary>By the name of the card.</summary>
    public Table<Discovery> Discoveries { get; }

    public Table<HeroDefinition> Heroes { get; }

    /// <summary>By the name of the hero's definition.</summary>
    public Table<Loadout> Loadouts { get; }

    public Table<Opponent> Opponents { get; }

    public Defined<GameBalancingConfig> Balancing { get; }

    public Defined<CardModuleConfig> CardLegend { get; }

    public Defined<ServicesSheet> Services { get; }

    public Defined<string[]> BotNames { get; }

    /// <summary>What could not be read; a fault in a row is told once, not for each of its levels.</summary>
    public IReadOnlyList<Finding> Findings => [.. Folder.Findings.Distinct()];

    /// <summary>
    /// The result may lack rows that could not be read, so a caller must look at the findings
    /// before relying on it.
    /// </summary>
    public static DefinitionSet Read(IContentSource content)
    {
        var set = new DefinitionSet(new DefinitionFolder(content));
        // The sheets hang together: pieces are given the spells, heroes are given both, and maps
        // take the marks from the pieces, so they come after them. The order also counts inside a
        // table: entries stay as they were added, and of two names with the same id the earlier
        // call keeps its place while the later is reported.
        var spells = new SpellSheet(set);
        var pieces = new PieceSheet(set, spells);
        PatternSheet.AddTo(set);
        spells.AddCards();
        spells.AddOthers();
        pieces.AddPieces();
        pieces.AddTraps();
        pieces.AddHirelings();
        HeroSheet.AddTo(set, pieces, spells);
        MapSheet.AddTo(set, pieces.ByMapMark);
        // Opponents need no sheet, as their rows go into the table just as they were authored.
        foreach (var row in set.Folder.Rows("opponents"))
        {
            set.Opponents.Add(row.Name, row.Node);
        }

        return set;
    }

    /// <summary>
    /// The file's name also becomes the name of the definition. Null from the folder means that the
    /// file could not be read as T, and the exception then carries all findings gathered so far.
    /// </summary>
    private Defined<T> Whole<T>(string file)
        where T : class
    {
        var node = Folder.File(file);
        return new Defined<T>(file, node, Folder.Read<T>(node) ?? throw new ContentException(Findings));
    }
}
