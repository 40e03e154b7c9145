using Fennow.Game.Match;
using Fennow.Game.Match.Flow.Commands;
using Fennow.Game.Tests.Match.Flow;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Tests.Match.Ai;

public sealed class BotMatchTests
{
    [Fact]
    public void A_new_player_who_only_ends_turns_is_beaten_and_the_result_is_credited()
    {
        using var game = RunningGame.InMenu();
        var player = new MatchDriver(game);
        var gold = game.Stored.Gold;
        List<PlayerId> winners = [];
        List<byte> dropped = [];
        GameOverEvent.Receive += (winner, _) => winners.Add(winner);
        game.Services.Rooms.EventDropped += dropped.Add;

        player.ClickBattle();
        player.RunUntilMayAct();
        while (!GamePlayEngine.GameIsOver)
        {
            Assert.InRange(player.Turn, 0, 60);
            player.EndTurn();
            game.RunUntil(() => GamePlayEngine.GameIsOver || player.MayAct);
        }

        player.RunToHub();
        Assert.Equal([PlayerId.Ai], winners);
        Assert.Equal((1, true), (game.Stored.Matches.Losses, game.Stored.Gold > gold));
        Assert.Empty(dropped);
    }
}
