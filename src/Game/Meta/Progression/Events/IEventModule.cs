using Fennow.Engine.Tasks;
using Fennow.Game.Core.Modules;

namespace Fennow.Game.Meta.Progression.Events;

/// <summary>Knows the events that run for a limited time, by their keys. One that it has not heard of does not run.</summary>
public interface IEventModule : IBaseModule
{
    /// <summary>Fetches the times of <see cref="EventModule.DoubleCoinKey"/> anew.</summary>
    FrameTask GetDoubleCoin();

    bool IsInMainEvent(string key);

    /// <summary>The milliseconds, despite the name, until the event's end; -1 after it.</summary>
    float GetEventRemainingTimeInSecond(string key);
}
