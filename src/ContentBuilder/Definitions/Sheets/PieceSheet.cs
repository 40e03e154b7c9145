/*
 * Makes entities from the rows of pieces, traps and hirelings, and from the heroes that HeroSheet
 * hands to AddCharacter. Spells go to SpellSheet under a name built from the row's, and the entity
 * refers to them by that name. Stats become packs of their own, which AddStats adds to the set and
 * returns by name. AddPieces also collects the marks by which maps draw the pieces, so it must run
 * before ByMapMark is of use.
 */
using Fennow.ContentBuilder.Definitions.Authoring;
using Fennow.Game.Match.Entities.Stats;
using Fennow.Protocol.Match;

namespace Fennow.ContentBuilder.Definitions.Sheets;

/// <summary>Makes the pieces of the board, with the spells that they cast and their stats at each level.</summary>
internal sealed class PieceSheet(DefinitionSet set, SpellSheet spells)
{
    /// <summary>
    /// Written on the piece but kept in its stats packs: AddStats copies these fields there, and
    /// AddCharacter drops them from the entity.
    /// </summary>
    private static readonly string[] movement = ["movePatternId", "movementType"];

    private readonly Dictionary<char, string> byMapMark = [];

    /// <summary>The names of the definitions that maps draw.</summary>
    public IReadOnlyDictionary<char, string> ByMapMark => byMapMark;

    public static string DefinitionOf(Row row) => $"{row.Name}Definition";

    public void AddPieces()
    {
        foreach (var row in set.Folder.Rows("pieces"))
        {
            var pickUp = row.Node["spell"] is { } spell ? new Row($"{row.Name}PickUp", spell) : null;
            if (pickUp is not null)
            {
                spells.Add(pickUp, ESpellType.None);
            }

            set.Entities.Add(DefinitionOf(row), row.Node.Without("mapMarks", "spell").With(new { PickUpEffect = pickUp?.Name }));
            // Each character is a mark of its own; without the field the text is empty and the
            // loop does nothing.
            foreach (var mark in $"{row.Node["mapMarks"]?.Content}")
            {
                // The first piece to claim a mark keeps it.
                if (!byMapMark.TryAdd(mark, DefinitionOf(row)))
                {
                    set.Folder.Findings.Add(row.Node.At("mapMarks").Fault($"{mark} already stands for {byMapMark[mark]}.", "Choose another mark."));
                }
            }
        }
    }

    public void AddTraps()
    {
        foreach (var row in set.Folder.Rows("traps"))
        {
            var levels = set.Folder.LevelsOf(row);
            var hit = new Row($"{row.Name}Hit", row.Part("spell").With(new { OnCastSequence = "ShakeCameraOnTrapStep" }));
            spells.Add(hit, ESpellType.None, levels);
            // The hit is expanded with the same levels as in SpellSheet.Add, so the names agree
            // with the spells added there. A trap has one stats pack for all its levels, and
            // Single throws if there is not exactly one. Trap levels begin at 1, even if the
            // spell's level is lower.
            set.Entities.Add(DefinitionOf(row), row.Node.Without("levels", "spell", "stats").With(new
            {
                StatsPackId = AddStats(new Row($"{row.Name}Stats", row.Part("stats")), row, levels: null).Single(),
                SpellToCast = hit.Levels(levels).Select(level => new { TrapLevel = Math.Max(1, level.Level), SpellToCast = level.Name }),
            }));
        }
    }

    public void AddHirelings()
    {
        foreach (var row in set.Folder.Rows("hirelings"))
        {
            // The number of levels follows from the card's rarity; it is 0 if the card has no
            // number, which AddCard has then reported.
            var levels = spells.AddCard(row, row.Part("spell"), ESpellType.Minion);
            AddCharacter(row with { Node = row.Node.Without("spell", "shown", "tier") }, levels);
        }
    }

    public void AddCharacter(Row row, int levels)
    {
        // The stats of day and night are laid over the common ones, so only differences need
        // writing: with 10 hit points in "stats" and 12 in "dayStats", the day has 12 and the
        // night 10.
        var day = AddStats(new Row($"{row.Name}Day", row.Part("stats").With(row.Part("dayStats"))), row, levels);
        var night = AddStats(new Row($"{row.Name}Night", row.Part("stats").With(row.Part("nightStats"))), row, levels);
        set.Entities.Add(DefinitionOf(row), row.Node.Without(["stats", "dayStats", "nightStats", .. movement]).With(new
        {
            StatsPackDayIds = day,
            StatsPackNightIds = night,
        }));
    }

    /// <summary>
    /// Adds one pack for each level and returns their names in the order of the levels.
    /// </summary>
    private List<string> AddStats(Row stats, Row piece, int? levels)
    {
        List<string> names = [];
        foreach (var (name, _, values) in stats.Levels(levels))
        {
            set.Stats.Add(name, piece.Node.Only(movement).With(new { Stats = values.Fields.Select(Stat) }));
            names.Add(name);
        }

        return names;
    }

    /// <summary>Hit points move between nothing and what is written; every other stat is a single number.</summary>
    private static Node Stat(Field stat)
    {
        var single = Node.Of(stat.Value.Origin, new { StatType = stat.Name, DefaultValue = stat.Value });
        return stat.Is(nameof(EStat.HitPoints)) ? single.With(new { RangeType = EStatRangeType.MinMax, DefaultMax = stat.Value }) : single;
    }
}
