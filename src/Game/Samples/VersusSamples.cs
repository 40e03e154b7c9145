/*
 * Stages the screens before and after a match as samples, on made-up state in place of a real
 * opponent or result. MatchUp and Result begin a practice match first; Search and Result put a
 * Battle of the wanted type into the shared GamePlayEngine.Battle before they show their screen.
 * The view is fetched once ShowViewAsync has been waited for, and if it is missing the step on it
 * is skipped.
 */
using System.Collections;
using Fennow.Engine.Tasks;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match;
using Fennow.Game.Match.Flow;
using Fennow.Game.Match.Protocol.Matchmaking;
using Fennow.Game.Meta.Progression.Chests;
using Fennow.Game.Presentation.Hud;
using Fennow.Game.Presentation.Sequences;
using Fennow.Game.Samples.Matches;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Match.Result;
using Fennow.Protocol.Backend.Progression;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Samples;

/// <summary>The screens around a match: search, match-up and result.</summary>
internal sealed class VersusSamples : ISampleList
{
    public IEnumerable<Sample> Samples =>
    [
        new ManagedSample(EScreen.OpponentSearchScreen, static () => Search(ESearchStep.OpponentFound), "found"),
        new ManagedSample(EScreen.OpponentSearchScreen, static () => Search(ESearchStep.LookingForGame, EBattleType.Campaign), "travel"),
        new ManagedSample(EScreen.MatchUpScreen, MatchUp),
        new ManagedSample(EScreen.ResultScreen, static () => Result(LocalMatch.First, Won)),
        new ManagedSample(EScreen.ResultScreen, static () => Result(LocalMatch.Second, new() { Tier = 228, TierDelta = -20, HasLostMoonGems = true, UpgradeCount = 10 }), "defeat"),
        new ManagedSample(EScreen.ResultScreen, static () => Result(LocalMatch.First, rewards: null), "waiting"),
        new ManagedSample(EScreen.ResultScreen, static () => Result(LocalMatch.First, Won with { Chest = null, DisplayNoMoreChestSlots = true }), "slots-full"),
        new ManagedSample(EScreen.ResultScreen, static () => Result(LocalMatch.First, Won with { GoldDelta = 172, DoubleCoinActive = true }), "double-gold"),
        new ManagedSample(EScreen.ResultScreen, static () => Result(LocalMatch.First, Won with { GoldDelta = 5, Chest = null, VideoGold = 20 }, EBattleType.Campaign), "campaign"),
    ];

    private static IUIModule UI => GameEngine.Module<IUIModule>();

    /// <summary>
    /// The usual victory, from which the other winning samples are varied by "with". It is created
    /// at each read, and it needs the chest module with its data, so it is read inside the lambdas
    /// and not while the list is built.
    /// </summary>
    private static ResultScreenRewardVisualData Won => new()
    {
        GoldDelta = 86,
        VideoGold = 86,
        Tier = 278,
        TierDelta = 30,
        SunGems = 1,
        MoonGems = 2,
        Chest = GameEngine.Module<IChestModule>().ChestsData[ChestSubtype.RARE],
    };

    private static IEnumerator Search(ESearchStep step, EBattleType type = EBattleType.Default)
    {
        // Set before the screen is shown, so that the view already finds the battle type when it
        // opens.
        GamePlayEngine.Battle = new Battle(type);
        yield return UI.ShowViewAsync(EScreen.OpponentSearchScreen, EViewLayer.Main);
        UI.GetView<IOpponentSearchView>(EScreen.OpponentSearchScreen)?.ShowStep(step);
        yield return new WaitForSeconds(0.5f, IsRealTime: true);
    }

    private static IEnumerator MatchUp()
    {
        yield return new PracticeMatch(PracticeSetup.Shipped).Begin();
        IHud.Current?.ToggleHudVisual(false);
        yield return UI.ShowViewAsync(EScreen.MatchUpScreen, EViewLayer.Prompt);
        // The comparison with false also ends the loop when there is no view: the null-conditional
        // call then gives null, which is not equal to false. Written with a plain "not", a missing
        // view would have to be handled apart.
        while (UI.GetView<IMatchUp>(EScreen.MatchUpScreen)?.IsCoinFlipOver() == false)
        {
            yield return null;
        }
    }

    private static IEnumerator Result(PlayerId winner, ResultScreenRewardVisualData? rewards, EBattleType type = EBattleType.Default)
    {
        yield return new PracticeMatch(PracticeSetup.Shipped).Begin();
        // Comes after Begin, so that the wanted type holds whatever battle the practice match has
        // set up.
        GamePlayEngine.Battle = new Battle(type);
        yield return UI.ShowViewAsync(EScreen.ResultScreen, EViewLayer.Main, new ResultScreenControllerInfo(winner, EEndGameCondition.PortalRush));
        // Null stands for rewards that have not come yet: the screen is left as it opened, and the
        // wait below is 1.5 seconds in place of 5.
        if (rewards is not null)
        {
            UI.GetView<ResultScreenView>(EScreen.ResultScreen)?.UpdateRewards(rewards);
        }

        yield return new WaitForSeconds(rewards is null ? 1.5f : 5, IsRealTime: true);
    }
}
