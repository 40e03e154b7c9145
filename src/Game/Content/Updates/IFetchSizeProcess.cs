using System.Collections;

namespace Fennow.Game.Content.Updates;

/// <summary>Yield it to wait until it is known how much an update would download.</summary>
public interface IFetchSizeProcess : IEnumerator
{
    /// <summary>In bytes; -1 when that cannot be found out.</summary>
    long Size { get; }
}
