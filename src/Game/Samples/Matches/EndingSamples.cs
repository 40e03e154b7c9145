using System.Collections;
using Fennow.Engine;
using Fennow.Engine.Tasks;
using Fennow.Game.Core.Modules;
using Fennow.Game.Definitions;
using Fennow.Game.Match;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Board.Maps;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Players;
using Fennow.Game.Match.Entities.Stats;
using Fennow.Game.Match.Flow.Commands;
using Fennow.Game.Presentation.Sequences;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Samples.Matches;

/// <summary>The two endings of a match, again and again: won and lost in turn, on one map after the other.</summary>
internal sealed class EndingSamples : ISampleList
{
    private const int LoserAt = 2;

    private static readonly WaitForSeconds Pause = new(0.8f), UntilClimax = new(1.6f);

    public IEnumerable<Sample> Samples =>
    [
        new StandaloneSample("match-kill", static platform => Show(platform, Kill, winnerAt: 3)),
        new StandaloneSample("match-portal", static platform => Show(platform, Rush, winnerAt: 1)),
    ];

    private static IGridModule Grid => GamePlayEngine.Module<IGridModule>();

    private static IEntityModule Entities => GamePlayEngine.Module<IEntityModule>();

    private static IPlayerModule Players => GamePlayEngine.Module<IPlayerModule>();

    /// <param name="winnerAt">How many tiles before the loser's portal the winner stands.</param>
    private static IEnumerator Show(Platform platform, Func<LocalMatch, PlayerId, IEnumerator> ending, int winnerAt)
    {
        var match = LocalMatch.OnShippedContent(LocalMatch.First);
        yield return match.Initialize();

        var setup = platform.Assets.Get<BoardSampleSetup>("board/sample/Setup");
        yield return SetUp(match, setup, round: 0, winnerAt);
        platform.Tasks.Start(Repeat());
        yield return UntilClimax;

        IEnumerator Repeat()
        {
            for (var round = 0; ; round++)
            {
                yield return Pause;
                yield return ending(match, WinnerOf(round));
                yield return Pause;
                yield return SetUp(match, setup, round + 1, winnerAt);
            }
        }
    }

    private static PlayerId WinnerOf(int round) => round % 2 == 0 ? LocalMatch.First : LocalMatch.Second;

    private static IEnumerator SetUp(LocalMatch match, BoardSampleSetup setup, int round, int winnerAt)
    {
        var (winner, maps) = (WinnerOf(round), GameEngine.Module<IDatabasesModule>().Maps.Keys.ToArray());
        yield return match.Begin(
            maps[round / 2 % maps.Length],
            [LocalMatch.Player(LocalMatch.First, setup.Ours[0].Definition), LocalMatch.Player(LocalMatch.Second, setup.Theirs[0].Definition)],
            dayStep: round * 3 % LocalRoom.DayLength,
            owner => BeforePortal(winner, owner == winner ? winnerAt : LoserAt));
    }

    private static int BeforePortal(PlayerId runner, int tiles) =>
        GamePlayEngine.Module<IMapModule>().GetPortalTileOf(Players.GetPlayerInfo(Players.OpponentId(runner))) + (runner == LocalMatch.First ? -tiles : tiles);

    private static IEnumerator Kill(LocalMatch match, PlayerId winner)
    {
        var (hero, victim) = (Entities.GetPlayerHero(winner), Entities.GetPlayerHero(Players.OpponentId(winner)));
        GamePlayEngine.Module<IStatsModule>().SetStatValue(victim.StatsPackId, EStat.HitPoints, 1);
        GamePlayEngine.Module<ICommandModule>().GetCommand<CastSpellEvent>()
            .SendEvent(winner, ESpellType.Attack, hero.Id, [Grid.GetEntityTile(victim.Id)], Entities.GetEntityBasicAttack(hero.Id, isRanged: false));
        return match.UntilAtRest();
    }

    private static IEnumerator Rush(LocalMatch match, PlayerId winner)
    {
        var path = new TilePath([BeforePortal(winner, 1), BeforePortal(winner, 0)]);
        GamePlayEngine.Module<ICommandModule>().GetCommand<MoveEvent>().SendEvent(winner, Entities.GetPlayerHero(winner).Id, path);
        yield return match.UntilAtRest();
        yield return GamePlayEngine.Module<IScriptedSequenceModule>().Execute<EnterPortalSequence>(rush => rush.Init(winner));
    }
}
