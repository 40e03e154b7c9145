/*
 * Carries match commands to the room as events and hands received events to the command module.
 * Send serializes a command and raises it on the client; OnEventReceived, subscribed from OnEnable
 * to OnDisable, decodes what arrives and either has it processed at once or pushes it on the
 * queue, as the event code's Queue flag says. Both directions share latestEventId, so a queued
 * event that is sent gets the number after the last one sent or received.
 */
using System.Collections;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match.Flow.Commands;
using Fennow.Game.Match.Protocol.Client;
using Fennow.Game.Match.Protocol.Properties;
using Fennow.Protocol.Match;
using Fennow.Protocol.Match.Commands;

namespace Fennow.Game.Match.Protocol;

/// <inheritdoc cref="IGameplayProtocolModule"/>
public sealed class GameplayProtocolModule(IRoomClient client, ICommandModule commandModule) : BaseGameplayModule, IGameplayProtocolModule
{
    private readonly PhotonProperties photonProperties = new(client);

    /// <summary>The running number of the room's queued events, which both clients and the room count on.</summary>
    private long latestEventId;

    public override string Id => nameof(IGameplayProtocolModule);

    public IPhotonProperties Properties => photonProperties;

    public bool HasUnheardEvents => client.HasUnheardEvents;

    public bool BlockInGoingCommand { get; set; }

    public bool HasDroppedEvent { get; set; }

    public void Send(BaseCommandDto dto, GameEventCode code, GameEventConfig options)
    {
        if (options.Direction == EEventDirection.ServerToClientOnly)
        {
            throw new InvalidOperationException($"Trying to send [{dto.GetType().Name}] which is not expected to be sent to the server");
        }

        // After a queued event with id 7 has come in, the next one sent carries 8. The header is
        // made here if the command has none, because the number travels in it.
        if (code.Queue)
        {
            (dto.args ??= new()).id = ++latestEventId;
        }

        client.RaiseEvent(code, Serializer.SerializeCommand(dto));
    }

    public override void OnDisable()
    {
        client.EventReceived -= OnEventReceived;
        photonProperties.Reset();
        (latestEventId, BlockInGoingCommand, HasDroppedEvent) = (0, false, false);
        base.OnDisable();
    }

    protected override IEnumerator OnEnable()
    {
        client.EventReceived += OnEventReceived;
        yield break;
    }

    private void OnEventReceived(byte codeByte, byte[] content, int sender)
    {
        // The sender's own events end here, so they are neither run nor counted a second time.
        if (sender == client.Room?.LocalActorNumber)
        {
            return;
        }

        var decoded = Serializer.DeserializeCommand(codeByte, content);
        if (decoded.Value is not { args: { } header } dto)
        {
            GameEngine.Platform.Log.Error($"The event {codeByte} of sender {sender} is dropped. {decoded.Error ?? "It has no header."}");
            return;
        }

        var code = GameEventCode.Get(codeByte);
        if (!code.Queue)
        {
            commandModule.ProcessCommand(code, dto);
            return;
        }

        // The number is taken over before the block is checked, so a dropped event still counts:
        // after 12 is dropped, the next one sent is 13.
        latestEventId = header.id;
        if (BlockInGoingCommand)
        {
            HasDroppedEvent = true;
            GameEngine.Platform.Log.Info($"Received but BLOCKED by resynch: {code.Type.Name} :: id: {header.id} :: new latestEventId: {latestEventId}");
            return;
        }

        commandModule.Queue.Push(code, dto);
    }
}
