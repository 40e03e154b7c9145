/*
 * Repeats measuring, asking and downloading until an update succeeds, which is the only way Run
 * completes normally. A failed update waits for the player or for the connection, and then starts
 * over with a new measurement. One instance serves several runs: AppLauncher calls Run again when
 * the engine fails to start, and the player's consent carries over.
 */
using System.Collections;
using Fennow.Engine;
using Fennow.Game.Backend;
using Fennow.Game.Backend.Connection;
using Fennow.Game.Content;
using Fennow.Game.Content.Updates;

namespace Fennow.Game.StartUp.Launcher;

/// <summary>The launcher's second step: measures what content is missing, asks once whether to download it, and fetches it.</summary>
internal sealed class ContentUpdate(Platform platform, ServiceAddresses addresses, LaunchProgress progress)
{
    private const int Mebibyte = 1024 * 1024;

    /// <summary>
    /// Measurement and update both use this version, so the size asked about belongs to the content
    /// then fetched.
    /// </summary>
    private readonly GameVersion gameVersion = new(platform.Device.Version);
    private IUpdateProcess? gameUpdateProcess;
    private bool downloadAccepted;

    /// <summary>After the run, the update that succeeded.</summary>
    public IUpdateProcess GameUpdateProcess => gameUpdateProcess ?? throw new InvalidOperationException("The content update has not run.");

    private static PreInitPopupManager Popup => PreInitManager.Popup;

    public IEnumerator Run()
    {
        while (true)
        {
            progress.BeginUpdate();
            yield return MeasureAndAsk();

            var update = AssetBundlePlugin.Instance.StartUpdating(addresses.BucketUrl, addresses.BucketEnvironment, gameVersion, validateIntegrity: true);
            update.Updated += progress.OnUpdated;
            yield return update.Task;
            if (update.Code == GameUpdateCode.success)
            {
                // Set on success alone, so the property throws until a first update has succeeded.
                gameUpdateProcess = update;
                yield break;
            }

            platform.Log.Error(update.Code.ToString());
            foreach (var error in update.Errors)
            {
                platform.Log.Exception(error);
            }

            yield return update.Code == GameUpdateCode.noInternetToDownloadFiles ? WaitForHealthyConnection() : OfferRetry(update.Errors);
        }
    }

    private IEnumerator MeasureAndAsk()
    {
        IFetchSizeProcess measurement;
        do
        {
            measurement = AssetBundlePlugin.Instance.FetchSize(addresses.BucketUrl, addresses.BucketEnvironment, gameVersion);
            yield return measurement;
            // A negative size marks a failed measurement. Zero is a valid result and goes on
            // without a question.
            if (measurement.Size < 0)
            {
                yield return OfferRetry([]);
            }
        }
        while (measurement.Size < 0);

        if (measurement.Size >= Mebibyte && !downloadAccepted)
        {
            // The division drops the remainder: 1,572,864 bytes are shown as 1. The check above
            // keeps the number from being 0.
            Popup.ShowAssetBundlePopup(onConfirm: null, (int)(measurement.Size / Mebibyte));
            yield return Popup.UntilConfirmed();
        }

        // Also set when the size was too small to ask about, so later rounds and runs go ahead
        // without the question.
        downloadAccepted = true;
        yield return null;
    }

    private IEnumerator OfferRetry(IEnumerable<Exception> errors)
    {
        // Shipped content gets a popup naming the missing files, picked out of the errors; after a
        // failed measurement that list is empty.
        if (AssetBundlePlugin.IsShipped(addresses.BucketUrl))
        {
            Popup.ShowIncompleteGame(errors.OfType<FileNotFoundException>().Select(static missing => missing.FileName!));
        }
        else
        {
            Popup.ShowUpdateError();
        }

        yield return Popup.UntilConfirmed();
    }

    private static IEnumerator WaitForHealthyConnection()
    {
        var isHealthy = false;
        Popup.ShowUpdateErrorNoInternet();
        // The handler keeps only the latest status, which the loop reads once a frame. It is
        // removed after the loop because the event would otherwise go on calling it. The popup
        // closes without the player's confirmation.
        InternetConnection.HealthUpdate += OnHealthUpdate;
        while (!isHealthy)
        {
            yield return null;
        }

        InternetConnection.HealthUpdate -= OnHealthUpdate;
        Popup.Clear();

        void OnHealthUpdate(IConnectionStatus status) => isHealthy = status.ShortTime.MissPingPercent < 0.1f;
    }
}
