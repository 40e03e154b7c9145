using Fennow.Engine.Tasks;
using Fennow.Game.Match.Entities.Players;
using Fennow.Game.Match.Protocol;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;
using Fennow.Protocol.Match.Commands;

namespace Fennow.Game.Match.Flow.Commands;

/// <summary>
/// An event that a client sends has a <c>SendEvent</c> of its own; one that a client runs overrides <see cref="Apply"/>, or
/// <see cref="Run"/> when the next has to wait for it.
/// </summary>
public abstract class BaseEventDefinition<TDto>(GameEventConfig options) : IBaseEventDefinition
    where TDto : BaseCommandDto
{
    private readonly ICommandModule commandModule = GamePlayEngine.Module<ICommandModule>();

    public GameEventCode Code { get; } = GameEventCode.Get(typeof(TDto));

    protected PlayerId LocalPlayerId => GamePlayEngine.Module<IPlayerModule>().LocalPlayerId;

    public FrameTask? HandleReceivedDto(BaseCommandDto dto) => Run((TDto)dto);

    protected virtual FrameTask? Run(TDto dto)
    {
        Apply(dto);
        return null;
    }

    protected virtual void Apply(TDto dto) =>
        throw new NotSupportedException($"The event \"{Code.DebugName}\" is meant for the room, not for a client.");

    /// <param name="owner">On whose behalf the command is given.</param>
    protected QueueId Send(PlayerId owner, TDto dto)
    {
        // What does not queue has no number.
        dto.args = Code.Queue ? commandModule.MessageFactory.MessageArgs(owner) : new MessageArgs { owner = owner };
        return commandModule.Send(dto, Code, options);
    }
}
