/*
 * Feeds one handler a row of turn ends. In the second case the player is on the portal four times,
 * but the gap restarts the count, leaving a run of only two.
 */
using Fennow.Protocol.Identifiers;
using Fennow.Toolkit.Match;

namespace Fennow.Toolkit.Tests.Match;

public sealed class EndGameHandlerTests
{
    [Theory]
    [InlineData("+++", true)]
    [InlineData("++-++", false)]
    public void A_portal_rush_takes_three_ends_of_a_turn_in_a_row(string isOnPortal, bool wins)
    {
        var handler = new EndGameHandler();

        var last = isOnPortal.Select(mark => handler.CheckEndOfTurn(PlayerId.Ai, mark == '+')).ToArray()[^1];

        Assert.Equal((wins, wins ? PlayerId.Ai : PlayerId.Invalid), (last, last.Winner));
    }
}
