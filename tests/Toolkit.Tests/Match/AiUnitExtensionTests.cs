/*
 * Sets up a one-row board from text and asks a bot's unit about its cards and tiles.
 */
using Fennow.Game.Match.Ai;
using Fennow.Game.Tests.Match.Ai;
using Fennow.Toolkit.Match;

namespace Fennow.Toolkit.Tests.Match;

public sealed class AiUnitExtensionTests
{
    [Theory]
    [InlineData("SunBolt", false)]
    [InlineData("SunBolt DragonFangTrap", true)]
    public void A_unit_of_the_bot_tells_what_it_could_do_here_and_elsewhere(string cards, bool canCastTrap)
    {
        using var match = BotBoard.Begin("L.#.....R", "ours b1, theirs h1", cards: cards);
        var unit = new AiUnit(match.Entity("ours"), new AiBlackboard());

        Assert.Equal(canCastTrap, unit.CanCastTrap());
        // Left out are b1 and h1, where units stand, and c1, marked # on the board.
        Assert.Equal("a1 d1 e1 f1 g1 i1", string.Join(' ', "abcdefghi".Select(static column => $"{column}1").Where(tile => AiUnitExtension.CanMoveOnTile(match[tile]))));
        // From b1 the enemy on h1 is six columns away and out of reach; from e1 it is three.
        Assert.Empty(unit.GetPossibleTileFromTile(match.Spell("SunBolt"), unit.Tile));
        Assert.Equal([match["h1"]], unit.GetPossibleTileFromTile(match.Spell("SunBolt"), match["e1"]));
    }
}
