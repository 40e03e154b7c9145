/*
 * Runs one procedure at a time over the steps configuration and tracks the composite being played,
 * so that Stop can reach it. Start raises IsWorking and launches the task; WithConfig loads the
 * configuration, hands it to the procedure and unloads it afterwards. After Stop, CleanUp plays
 * the cleanup step through the same path, but without raising IsWorking.
 */
using System.Collections;
using Fennow.Engine.Tasks;
using Fennow.Game.Content;
using Fennow.Game.Core.Modules;
using Fennow.Game.Tutorial.Steps;

namespace Fennow.Game.Tutorial;

/// <summary>Plays step lists for the tutorial's module, one at a time, and holds their configuration meanwhile.</summary>
internal sealed class TutorialRunner(Func<AssetPath> stepsConfigPath)
{
    private FrameTask? stepRoutine;
    private CompositeTutorialStep? currentTutoStep;

    public bool IsWorking { get; private set; }

    public void Start(Func<TutorialStepsConfig, IEnumerator> play)
    {
        // Before the task, whose first step already asks.
        IsWorking = true;
        stepRoutine = GameEngine.CoroutineRunner(Work());

        IEnumerator Work()
        {
            try
            {
                yield return WithConfig(play);
            }
            finally
            {
                // Also reached when a step throws, so a failed lesson does not block later ones.
                IsWorking = false;
            }
        }
    }

    public void Stop()
    {
        if (stepRoutine is not null)
        {
            GameEngine.CoroutineStopper(stepRoutine);
        }

        // The composite is stopped as well as the task that waits for it; both are then forgotten,
        // so a second Stop does nothing.
        currentTutoStep?.StopRoutine();
        (stepRoutine, currentTutoStep) = (null, null);
    }

    public IEnumerator PlaySteps(IEnumerable<AssetPath> composites, bool isResumingTutorial)
    {
        foreach (var path in composites)
        {
            GameEngine.Platform.Log.Info($"Tutorial: {path}");
            currentTutoStep = GameEngine.Platform.Assets.Get<CompositeTutorialStep>($"{path}");
            yield return currentTutoStep.Play(isResumingTutorial);
        }

        // A list that has ended leaves no composite for Stop to halt.
        currentTutoStep = null;
    }

    /// <summary>It does not count as work: the tutorial has stopped.</summary>
    public IEnumerator CleanUp() => WithConfig(config => PlaySteps([config.CleanupStep], isResumingTutorial: false));

    private IEnumerator WithConfig(Func<TutorialStepsConfig, IEnumerator> play)
    {
        var request = GameEngine.AssetBundleModule.GetAsset<TutorialStepsConfig>(stepsConfigPath());
        try
        {
            yield return request;
            yield return play(request.Asset ?? throw new InvalidOperationException($"The tutorial has no steps at {stepsConfigPath()}.", request.Error));
        }
        finally
        {
            // Runs after play has ended or failed, so a procedure must not use the configuration
            // beyond its own end.
            request.Unload();
        }
    }
}
