/*
 * Holds the figures, result and errors of one update in one mutable object, which listeners see
 * through the read-only side of its interface. Progress goes in through one method, while the
 * updater sets the other members directly, and those raise no event.
 */
using Fennow.Engine.Tasks;

namespace Fennow.Game.Content.Updates;

/// <summary>The state of one update, as its updater writes it.</summary>
public sealed class UpdateProcess : IUpdateProcess
{
    public event Action<IUpdateProcess>? Updated;

    public string AssetBundleUrl { get; set; } = "";

    public ulong BytesDownloaded { get; private set; }

    public ulong BytesToDownload { get; private set; }

    public ulong BytesPerSeconds { get; private set; }

    public double Percent { get; private set; }

    public GameUpdateCode Code { get; set; } = GameUpdateCode.none;

    public bool Complete { get; set; }

    public FrameTask Task
    {
        // Reading before the updater has assigned a task throws, so a caller never waits on null.
        get => field ?? throw new InvalidOperationException("The update has not been started.");
        set;
    }

    public EUpdateStep EUpdateStep { get; set; }

    public VersionData? VersionData { get; set; }

    public IReadOnlyList<Exception> Errors { get; set; } = [];

    public void Update(double percent, ulong bytesDownloaded, ulong bytesToDownload, ulong bytesPerSecond)
    {
        Percent = percent;
        BytesDownloaded = bytesDownloaded;
        BytesToDownload = bytesToDownload;
        BytesPerSeconds = bytesPerSecond;
        // Raised last, so a listener reads four figures from the same report.
        Updated?.Invoke(this);
    }
}
