using System.Collections;
using Fennow.Engine;
using Fennow.Game.Backend.Legal;
using Fennow.Game.Samples;
using Fennow.Game.Samples.Matches;
using Fennow.Game.StartUp;
using Fennow.Server.Hosting;
using Fennow.Server.Storage;

namespace Fennow.Desktop.StartUp;

/// <summary>
/// The game together with its services. Unless the player names a server they start inside this program, at once and on
/// another thread, while the window opens and shows the title screen.
/// </summary>
/// <param name="sample">The name of a sample to open once the game stands in its menu.</param>
internal sealed class GameRun(Profile profile, Uri? server, string? sample = null) : IDisposable
{
    private readonly Task<ServicesHost>? services = server is null
        ? Task.Run(() => ServicesHost.StartAsync(new ServicesOptions(profile.ServicesFolder)
        {
            Log = Console.Error.WriteLine,
            IsExhibition = sample == Exhibition.Name,
            HasOffers = sample is null,
            SkipsTutorial = sample is not null,
        }))
        : null;

    private FennowGame? game;

    public bool HasFailed => services is { IsFaulted: true };

    /// <summary>Ends when the start has settled.</summary>
    public IEnumerator Open(Platform platform)
    {
        if (sample is not null)
        {
            LegalValidation.Accept(platform.Preferences);
        }

        game = new FennowGame(platform);
        while (services is { IsCompleted: false })
        {
            yield return null;
        }

        if (services?.Exception?.InnerException is { } failure)
        {
            platform.Log.Error($"The game's services cannot start: {failure.Message}");
            Explain(failure);
            yield break;
        }

        game.Launch(services?.Result.Root ?? $"{server}");
        while (!game.HasSettled)
        {
            yield return null;
        }

        if (sample is not null && game.IsLaunched)
        {
            yield return sample == Exhibition.Name ? Exhibition.Open() : ManagedScreenSamples.Open(sample);
        }
    }

    public void Dispose()
    {
        game?.Dispose();
        // Services that are still starting write into the profile, which is let go of next.
        Task.WaitAny(services ?? Task.CompletedTask);
        if (services is { IsCompletedSuccessfully: true })
        {
            services.Result.DisposeAsync().AsTask().GetAwaiter().GetResult();
        }
    }

    private static void Explain(Exception failure)
    {
        var storage = failure as StorageException;
        var advice = storage?.Problem switch
        {
            StorageProblem.InUse => "error_storage_in_use",
            StorageProblem.Unwritable => "error_storage_unwritable",
            StorageProblem.Damaged => "error_storage_damaged",
            StorageProblem.TooNew => "error_storage_too_new",
            _ => "error_services",
        };
        PreInitManager.Popup.ShowServicesFailed(advice, storage?.File ?? failure.Message);
    }
}
