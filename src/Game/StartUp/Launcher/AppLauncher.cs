using System.Collections;
using Fennow.Engine;
using Fennow.Engine.Objects;
using Fennow.Engine.Tasks;
using Fennow.Engine.UI;
using Fennow.Game.Backend;
using Fennow.Game.Backend.Connection;
using Fennow.Game.Backend.SignIn;
using Fennow.Game.Content;
using Fennow.Game.Content.Downloads;
using Fennow.Game.Content.Updates;
using Fennow.Game.Core.Modules;
using Fennow.Game.Core.Tasks;
using Fennow.Game.Services.Analytics;
using Fennow.Game.Services.Analytics.Events;
using Fennow.Game.Services.Settings;

namespace Fennow.Game.StartUp.Launcher;

/// <summary>
/// Leads from the title screen into the game: asks the services for the version, brings the content up to date,
/// starts the engine, and then removes itself. Each step asks the player for a retry until it has succeeded.
/// </summary>
public sealed class AppLauncher : Component
{
    private const int ConcurrentDownloads = 2;
    private const int TriesPerFile = 2;

    public required Canvas Title { get; set; }

    public required LaunchProgress Progress { get; set; }

    /// <summary>How long the title screen stands before the services are asked.</summary>
    public float OpeningSeconds { get; set; }

    /// <summary>How long the launcher stays when the player has arrived, unseen.</summary>
    public float ClosingSeconds { get; set; }

    public bool HasLaunched { get; private set; }

    internal SignInClients SignInClients { get; set; } = [];

    internal GameEngine? Engine { get; private set; }

    public static bool HasInternetAccess() => InternetConnection.HasInternetAccess();

    /// <summary>Leads to the store page, and asks again: this version still may not play.</summary>
    public void OnUpdateRequiredButtonClick()
    {
        UrlOpener.Open(Platform, WebAddresses.Current.StorePage);
        AskForUpdate();
    }

    protected override void OnCreated() => Object.SurviveSceneChanges();

    protected override void OnStart()
    {
        Platform.Screen.NeverSleeps = true;
        InternetConnection.Init();
        var buildInfo = new BuildInfo();
        Platform.Log.Info(buildInfo.ToString());
        EndPoints.baseUrl = buildInfo.ServerUrl ?? "";
        FileDownloaderPlugin.LoggingLevel = LogLevel.Error;
        FileDownloaderPlugin.Init(Platform.Log, ConcurrentDownloads, TriesPerFile, HasInternetAccess);
        AssetBundlePlugin.Init(CoroutineComponent.Instance.StartCoroutine, new AssetBundleDownloader(), HasInternetAccess, Platform.Log);
        StartTask(Launch(buildInfo));
    }

    private IEnumerator Launch(BuildInfo buildInfo)
    {
        var launcherTime = Platform.Clock.GameTime;
        var version = new VersionCheck(Platform, buildInfo, OpeningSeconds);
        yield return version.Run();
        if (version.Addresses is not { } addresses)
        {
            AskForUpdate();
            yield break;
        }

        ServiceAddresses.Current = addresses;
        var content = new ContentUpdate(Platform, addresses, Progress);
        while (!HasLaunched)
        {
            // Again after a failure: it may have been the content's.
            yield return content.Run();
            yield return StartEngine(content.GameUpdateProcess);
        }

        // The transition screen still covers the viewport; what it gives way to must be the menu.
        Title.IsEnabled = false;
        yield return new WaitForSeconds(ClosingSeconds);

        GameEngine.Module<IAnalyticsModule>().TrackEvent(new AnalyticAppLaunchEvent((float)(Platform.Clock.GameTime - launcherTime)));
        Object.Destroy();
    }

    private void AskForUpdate()
    {
        if (WebAddresses.Current.StorePage.Length > 0)
        {
            PreInitManager.Popup.ShowUpdateRequiredPopup(OnUpdateRequiredButtonClick);
        }
        else
        {
            PreInitManager.Popup.ShowUpdateAtHostPopup();
        }
    }

    private IEnumerator StartEngine(IUpdateProcess gameUpdateProcess)
    {
        Engine = new GameEngine();
        GameEngine.OnSectionCompleted += Progress.OnSectionCompleted;
        var startUp = Engine.Initialize(gameUpdateProcess, SignInClients);
        yield return startUp;
        if (startUp.State == FrameTaskState.Completed)
        {
            HasLaunched = true;
            yield break;
        }

        // The engine retries its modules itself. This is a fault around them, which must not pass for an arrival.
        PreInitManager.Popup.ShowInitFail();
        yield return PreInitManager.Popup.UntilConfirmed();
        CoroutineComponent.Instance.StopTasks();
        Engine.Dispose();
    }
}
