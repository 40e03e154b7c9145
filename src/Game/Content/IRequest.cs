using System.Collections;

namespace Fennow.Game.Content;

/// <summary>
/// Holds a piece of content from the call that asks for it until <see cref="Unload"/>. Yield it in a task to wait
/// until it is there.
/// </summary>
public interface IRequest : IEnumerator
{
    /// <summary>Why the bundle could not be loaded.</summary>
    Exception? Error { get; }

    bool Unloaded { get; }

    /// <summary>Gives the content back; what was loaded must not be used afterwards.</summary>
    void Unload();
}
