using System.Collections;
using System.Net;
using Fennow.Engine;
using Fennow.Engine.Objects;
using Fennow.Engine.Tasks;
using Fennow.Game.Core.Modules;
using Fennow.Protocol.Backend;

namespace Fennow.Game.Backend.Connection;

/// <summary>Pings the services every few seconds and tells everybody whether, and how well, they can be reached.</summary>
public sealed class InternetConnection : Component
{
    /// <summary>Milliseconds after which a ping is a miss.</summary>
    public const long Timeout = 4000;

    private static readonly WaitForSeconds betweenPings = new(3.5f, IsRealTime: true);
    private static readonly WaitForSeconds betweenUpdates = new(1, IsRealTime: true);
    private static readonly PerGame<InternetConnection?> instance = new(() => null);

    private readonly ConnectionStatus connectionStatus = new();

    // Its own connection: a ping must not wait behind the game's requests.
    private readonly HttpClient http = new(HttpHandlers.Create()) { Timeout = TimeSpan.FromMilliseconds(Timeout) };
    private Action<IConnectionStatus>? healthUpdate;

    /// <summary>Once a second.</summary>
    public static event Action<IConnectionStatus> HealthUpdate
    {
        add => Instance.healthUpdate += value;
        remove => Instance.healthUpdate -= value;
    }

    private static InternetConnection Instance => instance.Value is { Exists: true } existing
        ? existing
        : instance.Value = GameEngine.Platform.Scenes.Lasting.Create(nameof(InternetConnection)).Add<InternetConnection>();

    private static string Address =>
        NetworkComConfig.BuiltIn.ConnectivityUrl is { Length: > 0 } url ? url : EndPoints.baseUrl + RootPath.Connectivity;

    /// <summary>Starts the monitor unless it runs. The first ping leaves in the next frame.</summary>
    public static void Init() => _ = Instance;

    public static IConnectionStatus Connection() => Instance.connectionStatus;

    /// <summary>Whether the last ping was answered; false before the first one is back.</summary>
    public static bool HasInternetAccess() => Connection() is { ReceivedFirstPing: true, Realtime.MissPingCount: 0 };

    /// <summary>Whether the services, or the way to them, have been gone since the last ping.</summary>
    public static bool IsHostSilent() => Connection().Realtime.MissPingCount > 0;

    protected override void OnStart()
    {
        StartTask(PingForever());
        StartTask(ReportForever());
    }

    protected override void OnDestroyed() => http.Dispose();

    private IEnumerator PingForever()
    {
        while (IsRunning)
        {
            var address = Address;
            var isBack = false;
            Platform.Answers.Expect(() => PingAsync(address), reply =>
            {
                connectionStatus.Push(reply.IsReachable, reply.Milliseconds);
                isBack = true;
            });
            while (!isBack)
            {
                yield return null;
            }

            yield return betweenPings;
        }
    }

    private IEnumerator ReportForever()
    {
        while (IsRunning)
        {
            healthUpdate?.Invoke(connectionStatus);
            yield return betweenUpdates;
        }
    }

    private async Task<(bool IsReachable, long Milliseconds)> PingAsync(string address)
    {
        // Timed where it runs: a slow frame is not a slow connection.
        var sent = Platform.Clock.RealTime;
        try
        {
            using var answer = await http.GetAsync(address, HttpCompletionOption.ResponseHeadersRead);
            return (answer.StatusCode is HttpStatusCode.OK or HttpStatusCode.NoContent, Elapsed());
        }
        catch (Exception failure) when (HttpHandlers.MeansNoAnswer(failure))
        {
            return (false, Elapsed());
        }

        long Elapsed() => (long)((Platform.Clock.RealTime - sent) * 1000);
    }
}
