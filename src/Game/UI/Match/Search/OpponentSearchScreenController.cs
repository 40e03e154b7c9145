using System.Collections;
using Fennow.Game.Core.Lifecycle;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match;
using Fennow.Game.Presentation.Music;
using Fennow.Game.Services.Analytics;
using Fennow.Game.Services.Analytics.Events;
using Fennow.Game.UI.Framework.Loading;
using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.UI.Match.Search;

/// <summary>Keeps the time and changes the tips while an opponent is searched. The search itself tells the view its steps.</summary>
public sealed class OpponentSearchScreenController : ScreenController<OpponentSearchScreenView>
{
    private const int DelayBetweenTips = 7;

    protected override IEnumerator Initialize_Internal()
    {
        Screen.CancelButtonClicked += Cancel;
        GameEngine.Module<IMusicModule>().PlayMusic([Screen.Music], targetIndex: 0, resetVolume: true);
        StartTask(KeepTime());
        yield break;
    }

    private static void Cancel()
    {
        GameEngine.Module<IAnalyticsModule>().TrackEvent(new AnalyticMatchmakingFailEvent(tier: 0, time: 0, AnalyticMatchmakingFailEvent.EFailReason.Canceled));

        // At once: until the curtain has closed, an opponent could still be found, and would win.
        GamePlayEngine.EndGameplayFlow();
        GameEngine.Module<IAppTransitionModule>().GoToMenu();
    }

    private IEnumerator KeepTime()
    {
        var start = Platform.Clock.RealTime;

        // The panel brings the first tip itself.
        for (var (shownSeconds, tipCount) = (-1, 1); ;)
        {
            var seconds = (int)(Platform.Clock.RealTime - start);
            if (seconds != shownSeconds)
            {
                shownSeconds = seconds;
                Screen.UpdateProgression($"{seconds / 60:00}:{seconds % 60:00}");
            }

            if (seconds >= tipCount * DelayBetweenTips)
            {
                tipCount = (seconds / DelayBetweenTips) + 1;
                Screen.SetTipText(GameEngine.Module<ILoadingTipsModule>().GetNextRandomTip());
            }

            yield return null;
        }
    }
}
