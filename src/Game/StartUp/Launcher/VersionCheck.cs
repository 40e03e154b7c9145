/*
 * Runs as a coroutine that repeats its pass until the server gives an answer it can use. A pass
 * waits for internet access, requests the version data, and then either hands the answer to Take
 * or shows a popup and starts over once the player confirms. Take passes the services' addresses
 * to the static EndPoints before it fills Addresses. The caller has to let Run finish before it
 * reads Addresses, which stays null when an update is required.
 */
using System.Collections;
using Fennow.Engine;
using Fennow.Engine.Tasks;
using Fennow.Game.Backend;
using Fennow.Protocol.Backend;

namespace Fennow.Game.StartUp.Launcher;

/// <summary>The launcher's first step: waits for a connection, then asks whether this version may play and where everything is.</summary>
internal sealed class VersionCheck(Platform platform, BuildInfo buildInfo, float openingSeconds)
{
    private const double PatienceSeconds = 5;

    /// <summary>Nothing after the run when this version may not play.</summary>
    public ServiceAddresses? Addresses { get; private set; }

    private static PreInitPopupManager Popup => PreInitManager.Popup;

    public IEnumerator Run()
    {
        while (true)
        {
            // Stands inside the loop, so the pause also precedes a retry.
            yield return new WaitForSeconds(openingSeconds);
            yield return WaitForInternet();

            var call = NetworkCom.SendRequest(WebServiceURL.UserAgent, new Dictionary<string, string> { ["User-Agent"] = buildInfo.UserAgent });
            yield return call;
            if (call.Response is not { } answer)
            {
                platform.Log.Error($"The server at {EndPoints.baseUrl} does not answer: {call.Error?.Message ?? "it names no version"}");
                Popup.ShowServerConnectionFailed();
            }
            else if (PlainAddress.Find(EndPoints.baseUrl, answer) is { } plain)
            {
                platform.Log.Error($"{EndPoints.baseUrl} leads to the unencrypted {plain}. Its proxy must set X-Forwarded-Proto.");
                Popup.ShowServerUnencrypted();
            }
            else
            {
                Take(answer);
                yield break;
            }

            // Has to follow the popup: the wait adds its own handler to Confirm, and the button's
            // press calls it and ends the wait.
            yield return Popup.UntilConfirmed();
        }
    }

    private IEnumerator WaitForInternet()
    {
        while (!AppLauncher.HasInternetAccess())
        {
            Popup.ShowWaitingForConnection();
            var since = platform.Clock.RealTime;
            // The limit is tested only between polls a second apart: after 4.9 seconds it waits
            // once more, after 5.1 it gives up.
            while (!AppLauncher.HasInternetAccess() && platform.Clock.RealTime - since <= PatienceSeconds)
            {
                yield return new WaitForSeconds(1);
            }

            Popup.Clear();
            // Tested again because the inner loop also ends when access has returned, and then
            // there is nothing to retry.
            if (!AppLauncher.HasInternetAccess())
            {
                platform.Log.Warning($"The server at {EndPoints.baseUrl} does not answer.");
                Popup.ShowWaitingForConnectionFail();
                yield return Popup.UntilConfirmed();
            }
        }
    }

    private void Take(UserAgentCallback answer)
    {
        if (answer.versionStatus == UserAgentCallback.UpdateRequired)
        {
            // Leaves EndPoints as they were and Addresses null, while Run still ends normally.
            return;
        }

        foreach (var service in answer.serviceVersion)
        {
            if (!EndPoints.UpdateEndPoint(service.serviceName, service.httpUrl, service.tcpUrl))
            {
                platform.Log.Warning($"The service \"{service.serviceName}\" is not known to this version and is skipped.");
            }
        }

        Addresses = ServiceAddresses.From(buildInfo, answer, platform.Device.ContentFolder);
    }
}
