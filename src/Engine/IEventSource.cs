namespace Fennow.Engine;

/// <summary>An event as an object. It can be handed on, so whoever listens names it once; a C# event cannot.</summary>
public interface IEventSource<in THandler>
    where THandler : Delegate
{
    void AddListener(THandler listener);

    void RemoveListener(THandler listener);
}
