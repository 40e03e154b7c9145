/*
 * Checks how definitions choose data by level, with no match running. A character's stats pack is
 * looked up by half of the day and level, while spawn statuses and trap spells come from lists of
 * level thresholds. Each test also asks an empty definition, which has to answer without throwing.
 */
using Fennow.Game.Core.Vocabulary;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Traps;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Tests.Match.Entities;

public class EntityDefinitionTests
{
    [Theory]
    [InlineData(EClockCycle.Day, 1, "day1")]
    [InlineData(EClockCycle.Day, 3, "day3")]
    [InlineData(EClockCycle.Day, 4, "day1")]
    [InlineData(EClockCycle.Day, 0, "day1")]
    [InlineData(EClockCycle.Night, 2, "night2")]
    [InlineData(EClockCycle.Night, 3, "day1")]
    [InlineData(EClockCycle.None, 1, "")]
    public void A_character_has_a_stats_pack_for_each_level_and_half_of_the_day(EClockCycle cycle, int level, string pack)
    {
        // Levels count from 1, so level 3 by day is the third pack. Levels outside the list fall
        // back to the first day pack, even by night: two night packs and level 3 give day1.
        var character = new CharacterDefinition
        {
            StatsPackDayIds = [new("day1"), new("day2"), new("day3")], StatsPackNightIds = [new("night1"), new("night2")],
        };

        Assert.Equal(new StatsPackId(pack), character.GetStatsPackId(cycle, level));
        Assert.Equal(StatsPackId.Invalid, new CharacterDefinition().GetStatsPackId(cycle, level));
    }

    [Theory]
    [InlineData(0, "first")]
    [InlineData(4, "first")]
    [InlineData(5, "second")]
    [InlineData(30, "second")]
    public void The_last_entry_that_a_level_has_reached_counts(sbyte level, string expected)
    {
        // Entries start at levels 1 and 5. Level 4 still takes the first and level 30 keeps the
        // second; level 0 lies below both and gets the first too.
        var character = new CharacterDefinition { StatusOnSpawn = [Statuses(1, "first"), Statuses(5, "second")] };
        var trap = new TrapDefinition
        {
            SpellToCast = [new() { TrapLevel = 1, SpellToCast = new("first") }, new() { TrapLevel = 5, SpellToCast = new("second") }],
        };

        Assert.Equal([new StatusDataId(expected)], character.GetStatusOnSpawn(level)!);
        Assert.Equal(new SpellId(expected), trap.GetSpellToCast(level));
        // With no entries the statuses are null, whereas the trap answers with the invalid spell
        // id, so callers must check each in its own way.
        Assert.Null(new CharacterDefinition().GetStatusOnSpawn(level));
        Assert.Equal(SpellId.Invalid, new TrapDefinition().GetSpellToCast(level));
    }

    private static StatusOnSpawnEntry Statuses(int level, string status) => new() { EntityLevel = level, StatusToApplyOnSpawn = [new(status)] };
}
