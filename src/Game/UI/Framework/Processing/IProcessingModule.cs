namespace Fennow.Game.UI.Framework.Processing;

/// <summary>Covers the screens while something runs that the player must not interrupt, such as a call to the backend.</summary>
public interface IProcessingModule
{
    /// <param name="key">Names the operation; two that use the same key share one lock.</param>
    void AddProcessing(string key);

    void RemoveProcessing(string key);

    /// <summary>Adds the key until the result is disposed: with <c>using</c> in a task, also when that is stopped or fails.</summary>
    IDisposable Hold(string key);

    int GetLocksCount();
}
