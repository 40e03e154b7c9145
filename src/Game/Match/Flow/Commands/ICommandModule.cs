namespace Fennow.Game.Match.Flow.Commands;

/// <summary>The way of the match's events to the room and back.</summary>
public interface ICommandModule : IBaseGameplayModule
{
    /// <summary>The one object that sends and runs the events of a kind.</summary>
    T GetCommand<T>()
        where T : class;
}
