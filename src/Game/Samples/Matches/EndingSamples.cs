/*
 * Plays endings in an endless loop, each on a board that EndingStage prepares and then ends. Show
 * sets up round 0 itself and leaves the rest to Repeat, a task that outlives it. The round number
 * alone decides map, day step, heroes and winner.
 */
using System.Collections;
using Fennow.Engine;
using Fennow.Engine.Tasks;
using Fennow.Game.Core.Modules;
using Fennow.Game.Definitions;

namespace Fennow.Game.Samples.Matches;

/// <summary>The two endings of a match, again and again: won and lost in turn, by one hero after the other and on one map after the other.</summary>
internal sealed class EndingSamples : ISampleList
{
    private static readonly WaitForSeconds pause = new(0.8f), untilClimax = new(1.6f);

    public IEnumerable<Sample> Samples =>
    [
        new StandaloneSample("match-kill", static platform => Show(platform, isRush: false)),
        new StandaloneSample("match-portal", static platform => Show(platform, isRush: true)),
    ];

    private static IEnumerator Show(Platform platform, bool isRush)
    {
        var match = LocalMatch.OnShippedContent(LocalMatch.First);
        yield return match.Initialize();
        var stage = new EndingStage(match, isRush);
        yield return Prepare(round: 0);
        platform.Tasks.Start(Repeat());
        // Repeat pauses 0.8 seconds first, so Show returns about 0.8 seconds into the first
        // ending, while the loop goes on.
        yield return untilClimax;

        IEnumerator Repeat()
        {
            for (var round = 1; ; round++)
            {
                yield return pause;
                yield return stage.Play();
                yield return pause;
                yield return Prepare(round);
            }
        }

        IEnumerator Prepare(int round)
        {
            var (heroes, maps) = (EndingStage.Heroes, GameEngine.Module<IDatabasesModule>().Maps.Keys.ToArray());
            // Halving the round shows each pairing twice: rounds 4 and 5 both take map 2 and hero
            // 2 against hero 3, counted from 0 and wrapped at the end of each list, the even round
            // won and the odd one lost.
            return stage.Prepare(
                maps[round / 2 % maps.Length],
                dayStep: round * 3 % LocalRoom.DayLength,
                heroes[round / 2 % heroes.Count],
                heroes[((round / 2) + 1) % heroes.Count],
                isWon: round % 2 == 0);
        }
    }
}
