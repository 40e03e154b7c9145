/*
 * Checks submitted paths on a grid four tiles wide, where tile 4 begins the second row. A path
 * that is good throughout gives its length; otherwise the result is the index of the last good
 * tile. So 3 to 4 fails, being no neighbours.
 */
using Fennow.Game.Match.Board;
using Fennow.Protocol.Match;
using Fennow.Toolkit.Match;

namespace Fennow.Toolkit.Tests.Match;

public sealed class PathfindingValidatorTests
{
    [Theory]
    [InlineData(new[] { 0, 1, 6 }, 3)]
    [InlineData(new[] { 0, 0, 0, 0, 0, 0, 0, 0 }, 0)]
    [InlineData(new[] { 0, 1, 3 }, 1)]
    [InlineData(new[] { 2, 3, 4 }, 1)]
    [InlineData(new[] { 1, 0, -4 }, 1)]
    [InlineData(new[] { 0, 4, 8 }, 1)]
    [InlineData(new[] { 0, 4, 9 }, 1)]
    [InlineData(new[] { 1, 6, 10 }, 1)]
    public void A_submitted_path_is_good_up_to_its_first_bad_step(int[] path, int expected)
    {
        var grid = new Grid(4, 3);
        grid.AddFlag(8, EGridFlag.Unit_Team1);
        grid.AddFlag(9, EGridFlag.Guard_Team0);

        Assert.Equal(expected, PathfindingValidator.ValidatePath(path, grid, new HashSet<int> { 10 }));
    }
}
