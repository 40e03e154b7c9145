/*
 * Keeps the game going round from hub to match to result and back, with the AI playing both sides.
 * Open hooks HandOver to the end of each match's set-up, starts Repeat as a task of its own and
 * returns when the first turn has begun. Repeat then waits for one screen after the other and
 * never ends.
 */
using System.Collections;
using Fennow.Engine.Tasks;
using Fennow.Game.Core.Lifecycle;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match;
using Fennow.Game.Match.Ai;
using Fennow.Game.Match.Entities.Players;
using Fennow.Game.Match.Flow;
using Fennow.Game.Match.Flow.Clock;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Screens;

namespace Fennow.Game.Samples.Matches;

/// <summary>The sample <c>match</c>: two bots play one real match after the other. The services say who and where.</summary>
public static class Exhibition
{
    public const string Name = "match";

    private static readonly WaitForSeconds resultShown = new(6, IsRealTime: true);

    private static IUIModule UI => GameEngine.Module<IUIModule>();

    /// <summary>Begins in the hub, and ends in the first turn. The matches go on.</summary>
    public static IEnumerator Open()
    {
        var round = 0;
        // Hooked up before Repeat starts, so the first match is not missed. The counter lives on
        // in the closure and gives the matches 0, 1, 2 and so on.
        GamePlayEngine.Module<IGameFlowModule>().GameSetupComplete += () => HandOver(round++);
        GameEngine.Platform.Tasks.Start(Repeat());
        // IsEnabled is asked first, so the clock is not looked up before a match is running.
        yield return Until(static () => GamePlayEngine.IsEnabled && GamePlayEngine.Module<IClockModule>().BegunTurn >= 0);
    }

    private static void HandOver(int round)
    {
        var (ai, players) = (GamePlayEngine.Module<IAiModule>(), GamePlayEngine.Module<IPlayerModule>());
        // Seeded with the match's number before the bots take over, so the same match of each run
        // starts from the same seed.
        GameEngine.Platform.Random = new Random(round);
        ai.PlayFor(players.LocalPlayerId, Difficulty.HARD);
        ai.PlayFor(players.RemotePlayerId, Difficulty.HARD);
    }

    private static IEnumerator Repeat()
    {
        var transitions = GameEngine.Module<IAppTransitionModule>();
        while (true)
        {
            yield return UI.UntilAtRest();
            transitions.GoToGame();
            yield return Until(static () => UI.IsViewRevealed(EScreen.ResultScreen));
            yield return resultShown;

            // The watcher may have pressed Done.
            yield return transitions.IsInGame ? transitions.GoToMenu() : null;
            // Reached whether the loop or the watcher left the result, so the next match starts
            // only from the hub.
            yield return Until(static () => UI.IsViewRevealed(EScreen.MainHubScreen));
        }
    }

    private static IEnumerator Until(Func<bool> isReached)
    {
        while (!isReached())
        {
            yield return null;
        }
    }
}
