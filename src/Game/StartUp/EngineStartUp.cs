/*
 * Brings the engine up in a fixed order: content, support modules, gameplay, legal prompt and main
 * menu scene, each awaited before the next. Launch then decides where the player lands: in the
 * menu if the tutorial is done, otherwise wherever the tutorial leads. Module errors are retried
 * on the spot, while failures that Require or InitializeModules throw end the start.
 */
using System.Collections;
using Fennow.Engine.Tasks;
using Fennow.Game.Backend.Legal;
using Fennow.Game.Backend.SignIn;
using Fennow.Game.Content;
using Fennow.Game.Content.Updates;
using Fennow.Game.Core.Lifecycle;
using Fennow.Game.Core.Modules;
using Fennow.Game.Core.Scenes;
using Fennow.Game.Match;
using Fennow.Game.Match.Protocol.Client;
using Fennow.Game.Tutorial;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.StartUp;

/// <summary>The second half of the start: from finished content over the modules to the menu.</summary>
internal static class EngineStartUp
{
    public static IEnumerator Initialize(IUpdateProcess gameUpdateProcess, SignInClients signInClients)
    {
        // Goes ahead of the support modules because the paths in GameConfig lead into this
        // content.
        var content = new AssetBundleModule(gameUpdateProcess);
        GameEngine.Register<IAssetBundleModule>(content);
        yield return content.Initialize();

        SupportModules.Register(GameConfig.Load(), signInClients);
        yield return InitializeModules();

        yield return new GamePlayEngine().Initialize(RealtimeClient.OfGame);
        GameEngine.EndStartUp();

        yield return LegalValidation.DisplayLegalPrompt();

        yield return Require(GameEngine.Module<ISceneModule>().LoadSceneAsync(new SceneId("mainmenu"), LoadSceneMode.Single), "its main menu");
        yield return Require(GameEngine.LaunchApp(), "its launch");
    }

    public static IEnumerator Launch()
    {
        yield return null;

        var tutorial = GameEngine.Module<ITutorialModule>();
        var isDone = tutorial.CurrentMainStep == ETutorialMainStep.TutorialCompleted;
        if (!isDone)
        {
            // The callback sets isDone during the wait: true sends the player on to the menu
            // below, while false, or no call at all, leaves them with the tutorial.
            yield return tutorial.ResumeTutorial(done => isDone = done);
        }

        // Otherwise the tutorial leads the player from here on.
        if (isDone)
        {
            yield return Require(GameEngine.Module<IAppTransitionModule>().GoToMenu(), "the way into the menu");
        }
    }

    private static IEnumerator InitializeModules()
    {
        // Copies the list as it stands, so a module registered later is not initialised by this
        // run or its retries.
        var initialization = new ModuleInitilization([.. GameEngine.Modules]);
        // The cast keeps the fraction: 3 of 12 modules report 0.25.
        initialization.Update += static (count, total, _) => Report(count / (float)total);
        yield return initialization.Execute();
        while (initialization.HasError)
        {
            // Another try would meet the same unreadable content, so this case leaves the loop
            // instead of asking the player.
            if (AssetBundlePlugin.IsCacheInDoubt)
            {
                throw new InvalidDataException("Some of the downloaded content cannot be read: no module can start before it is fetched again.");
            }

            PreInitManager.Popup.ShowInitFail();
            yield return PreInitManager.Popup.UntilConfirmed();
            yield return initialization.Execute();
        }

        Report(1);
    }

    /// <summary>A task's failure is no failure of whoever waits for it, unless it is passed on.</summary>
    private static IEnumerator Require(FrameTask? task, string what)
    {
        // A null task passes as success, having no error to read. A failed one is thrown on, with
        // its own error kept as the inner exception.
        yield return task;
        if (task?.Error is { } error)
        {
            throw new InvalidOperationException($"The game cannot start without {what}.", error);
        }
    }

    private static void Report(float progress) =>
        GameEngine.ReportSection(progress, GameEngine.Platform.Texts["General/Boot/initialize_engine"]);
}
