/*
 * Holds the main step and the rename flag, and exchanges them with the services. Load fetches them
 * and repeats until an answer comes; GoTo changes the step locally first and then stores it.
 * Between failed attempts both wait for the player to confirm a popup. Reaching TutorialCompleted
 * by either way is reported to analytics and to the account's listeners.
 */
using System.Collections;
using System.Net;
using Fennow.Game.Backend;
using Fennow.Game.Backend.Account;
using Fennow.Game.Backend.Requests;
using Fennow.Game.Core.Lifecycle;
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Progression.Chests;
using Fennow.Game.Services.Analytics;
using Fennow.Game.Services.Analytics.Events;
using Fennow.Game.UI.Framework.Popups;
using Fennow.Protocol.Backend;
using Fennow.Protocol.Backend.Account;
using static Fennow.Game.Core.Lifecycle.ETutorialMainStep;
using static Fennow.Game.Services.Analytics.Events.AnalyticTutorialEvent;

namespace Fennow.Game.Tutorial;

/// <summary>How far a new player has come. The services keep it; a request that fails is sent again at the player's word.</summary>
internal sealed class TutorialProgress
{
    public ETutorialMainStep Step
    {
        get;
        // Folds the old completed value into the present one on each write, so no comparison
        // elsewhere has to know both.
        private set => field = value == TutorialCompletedOld ? TutorialCompleted : value;
    } = FirstTime;

    public bool HasRenamed { get; private set; }

    public bool IsInTraining => Step is >= Training_Battle_1 and <= Training_Battle_3;

    private static INetworkModule Network => GameEngine.Module<INetworkModule>();

    public void Take(OnboardingProgressionDto stored) => (Step, HasRenamed) = ((ETutorialMainStep)stored.onboardingStep, stored.changeNameCompleted);

    public IEnumerator Load()
    {
        while (true)
        {
            var call = Network.SendRequest(WebServiceURL.GetTutorialStep);
            yield return call;
            if (call.Response is { } stored)
            {
                Take(stored);
                ReportCompletion();
                yield break;
            }

            yield return OfferRetry(call.Error);
        }
    }

    /// <summary>Holds at once; the procedure ends when the services know it.</summary>
    public IEnumerator GoTo(ETutorialMainStep step)
    {
        Step = step;
        ReportCompletion();
        // There is no yield in this method, so the lines above run during the call and only Store
        // waits to be iterated. It gets Step and not the argument, so the folded value is sent.
        return Store(Step);
    }

    private void ReportCompletion()
    {
        if (Step == TutorialCompleted)
        {
            GameEngine.Module<IAnalyticsModule>().TrackEvent(new AnalyticTutorialEvent(ETutorialStepAnalytic.CompleteTutorial));

            // The player goes by another name now.
            AccountModule.updateAccount.Listeners?.Invoke();
        }
    }

    private static IEnumerator Store(ETutorialMainStep step)
    {
        var request = new UpdateUserOnboardingRequest { onboardingStep = (int)step };
        while (true)
        {
            var call = Network.SendChange(WebServiceURL.SetTutorialStep.With(request));
            yield return call;
            if (call.Success)
            {
                // The answer to a step change can carry a chest, which is passed on at once.
                GameEngine.Module<IChestModule>().UpdateChest(call.Response?.gameChestReward);
                yield break;
            }

            // This refusal is final and is not retried; the local step stays where GoTo put it,
            // though the services did not take it.
            if (call.StatusCode == (int)HttpStatusCode.UnprocessableEntity)
            {
                GameEngine.Platform.Log.Warning($"IGNORED {call.Error}");
                yield break;
            }

            yield return OfferRetry(call.Error);
        }
    }

    private static IEnumerator OfferRetry(WebRequestException? error)
    {
        GameEngine.Platform.Log.Error($"{nameof(TutorialModule)} --> Error: {error}");
        return InfoPopup.UntilConfirmed(InfoPopup.ShowTutorialInterrupted);
    }
}
