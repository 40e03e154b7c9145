using Fennow.Engine;
using Fennow.Game.Match.Protocol.Client;
using Fennow.Game.Tests.Rooms;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;
using Fennow.Protocol.Match.Commands;
using Fennow.Protocol.Match.State;
using Fennow.Server.Hosting;

namespace Fennow.Bench;

/// <summary>A changed game that does harm in one way, and connects again whenever it has been thrown out.</summary>
internal sealed class HostileClient : ScriptedClient
{
    /// <summary>As much as fits into a message.</summary>
    private const int LargeCount = 3000;
    private const double PauseSeconds = 0.02;
    private const double SearchSeconds = 0.5;

    private readonly EWay way;
    private double actsAt;

    public HostileClient(Login login, ServicesHost host, IClock clock, EWay way)
        : base(login, host, clock, () => new SocketConnection(login.RoomsAddress))
    {
        this.way = way;
        HoldsAt = way switch
        {
            EWay.SaysNothing => EMatchmakingStep.UsersJoined,
            EWay.TellsNoBoard or EWay.TellsGiantBoard => EMatchmakingStep.SetupGame,
            EWay.IsNeverReady or EWay.StrikesEarly => EMatchmakingStep.GameReady,
            _ => EMatchmakingStep.None,
        };
    }

    public enum EWay
    {
        SaysNothing,
        TellsNoBoard,
        TellsGiantBoard,
        IsNeverReady,
        StrikesEarly,
        WinsAtOnce,
        FloodsWithEmotes,
        FloodsWithPings,
        CreatesGiants,
        RepeatsItself,
    }

    public void Act(double now)
    {
        if (now < actsAt)
        {
            return;
        }

        actsAt = now + (Library.IsInRoom ? PauseSeconds : SearchSeconds);
        if (!Library.IsConnected)
        {
            Connect();
        }
        else if (!Library.IsInRoom)
        {
            Search();
        }
        else if (way == EWay.TellsGiantBoard && Step == EMatchmakingStep.SetupGame)
        {
            Library.RaiseEvent(GameEventCode.setupRoom, BoardOfEmptyPieces());
            Library.Disconnect();
        }
        else if (Read(RoomProperties.PlayerHeroes) is not null)
        {
            DoHarm();
        }
    }

    /// <summary>Each piece is one byte long, and a hundred in the room's memory.</summary>
    private static byte[] BoardOfEmptyPieces()
    {
        const byte Empty = 0x90, FiveFields = 0x95, LongArray = 0xdc, One = 0x01;
        const int Count = 5 * LargeCount;
        var header = Serializer.Serialize(new MessageArgs { owner = PlayerId.Gaia });
        return [FiveFields, .. header, LongArray, Count >> 8, Count & 0xff, .. Enumerable.Repeat(Empty, Count), Empty, Empty, One];
    }

    private void Search()
    {
        if (way is EWay.WinsAtOnce or EWay.CreatesGiants or EWay.RepeatsItself)
        {
            Create(PluginName.StandardMatch);
        }
        else
        {
            Library.JoinRandomRoom(AnyNewPlayer);
        }
    }

    private void DoHarm()
    {
        switch (way)
        {
            case EWay.StrikesEarly:
                Strike();
                break;
            case EWay.WinsAtOnce when Turn >= 0:
                Strike();
                Library.LeaveRoom();
                break;
            case EWay.FloodsWithEmotes:
                var emote = new EmoteDto { args = new MessageArgs { owner = Id } };
                Library.RaiseEvent(GameEventCode.emote, [.. Serializer.SerializeCommand(emote), .. new byte[5 * LargeCount]]);
                break;
            case EWay.FloodsWithPings:
                for (var i = 0; i < 50; i++)
                {
                    Send(new PingCommandDto());
                }

                break;
            case EWay.CreatesGiants:
                Send(new CreateEntityCommandDto { entities = [new EntityInfo { id = new(10), type = EEntityType.Blocker, tiles = new ushort[5 * LargeCount] }] });
                break;
            case EWay.RepeatsItself:
                Send(new UpdateEntityActionsDtos { entries = [.. Enumerable.Repeat(new EntityActionsDto { id = HeroOf(Id) }, LargeCount)] });
                break;
        }
    }

    private void Strike()
    {
        var enemy = HeroOf(Opponent.playerId);
        Send(new UpdateEntityHealthDto { id = enemy, health = 0 });
        Send(new DestroyEntityCommandDto { ids = [enemy] });
    }
}
