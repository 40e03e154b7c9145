using System.Collections;

namespace Fennow.Game.Content.Updates;

public delegate void GameUpdateProgressionUpdate(double percent, ulong byteReceived, ulong totalByteToReceive, ulong bytesPerSecond);

/// <summary>What the updater needs to know of a <see cref="Downloads.IDownloadProcess"/>. It moves on only while a task yields it.</summary>
public interface IDownloadProcess : IEnumerator
{
    event GameUpdateProgressionUpdate? ProgressionUpdate;

    bool Complete { get; }

    bool HasError { get; }

    IReadOnlyList<Exception> Errors { get; }

    bool LostInternetAccess { get; }
}
