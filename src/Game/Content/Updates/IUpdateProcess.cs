using Fennow.Engine.Tasks;

namespace Fennow.Game.Content.Updates;

/// <summary>One content update. Wait for its <see cref="Task"/>, then read its <see cref="Code"/>.</summary>
public interface IUpdateProcess
{
    /// <summary>Raised with each report of progress.</summary>
    event Action<IUpdateProcess>? Updated;

    /// <summary>Where the bundles lie, once the update is complete.</summary>
    string AssetBundleUrl { get; }

    ulong BytesDownloaded { get; }

    ulong BytesToDownload { get; }

    GameUpdateCode Code { get; }

    /// <summary>True only after a success.</summary>
    bool Complete { get; }

    FrameTask Task { get; }

    EUpdateStep EUpdateStep { get; }

    /// <summary>From 0 to 1, within the current step.</summary>
    double Percent { get; }

    VersionData? VersionData { get; }

    /// <summary>Why a download failed.</summary>
    IReadOnlyList<Exception> Errors { get; set; }

    ulong BytesPerSeconds { get; }
}
