/*
 * Stands in for a game at one end of a match. The constructor subscribes Take to the library's
 * events; Take decodes a command, records what it tells, passes it to the subscribers of Received
 * and, if it is a matchmaking step other than HoldsAt, answers through PassGate. A test that holds
 * a step calls PassGate itself later, or sends something else in its place. The state of the match
 * is not kept here: the Read methods look it up in the room's properties when asked.
 */
using Fennow.Engine;
using Fennow.Game.Match.Protocol.Client;
using Fennow.Protocol.Backend.Catalogue;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;
using Fennow.Protocol.Match.Commands;
using Fennow.Protocol.Match.Realtime;
using Fennow.Protocol.Match.State;
using Fennow.Server.Hosting;

namespace Fennow.Game.Tests.Rooms;

/// <summary>
/// A player without a game: the game's real-time library, and a script that passes the gates of the set-up as a game
/// does. Its board has both heroes, their portals in the first and the last tile, and one gem.
/// </summary>
public class ScriptedClient
{
    public const string GameVersion = "1.0";
    public const string AnyNewPlayer = "C0 = 1 AND C1 BETWEEN -1000 AND 1000";

    private readonly CatalogueMap[] maps;
    /// <summary>
    /// The number of the latest queued event, sent or received, so that Send goes on from where the
    /// room's count stands.
    /// </summary>
    private long eventNumber;

    public ScriptedClient(Login login, ServicesHost host, IClock clock, Func<IRealtimeConnection> open)
    {
        Login = login;
        maps = host.Services.Rules.Catalogue.Content.maps;
        var log = new Log();
        // An entry of level Error or above fails an assertion, with its text in the message.
        log.Written += static entry => Assert.True(entry.Level < LogLevel.Error, $"{entry.Message} {entry.Error}");
        Library = new RealtimeClient(clock, log, open);
        Library.EventReceived += (code, content, _) => Take(Serializer.DeserializeCommand(code, content).Value!);
    }

    public event Action<BaseCommandDto>? Received;

    public Login Login { get; }

    public RealtimeClient Library { get; }

    /// <summary>The step that the script leaves to the test.</summary>
    public EMatchmakingStep HoldsAt { get; set; }

    /// <summary>The last that the room has told.</summary>
    public EMatchmakingStep Step { get; private set; }

    public StaticInfoDto? StaticInfo { get; private set; }

    /// <summary>
    /// Needs a room: before one is joined, this throws.
    /// </summary>
    public PlayerId Id => new(Library.Room!.LocalActorNumber);

    public PlayerStaticInfo Own => StaticInfo!.player!.Single(player => player.playerId == Id);

    public PlayerStaticInfo Opponent => StaticInfo!.player!.Single(player => player.playerId != Id);

    /// <summary>
    /// Gives -1 while there is no room or no timer state, so a wait for turn 0 cannot end too
    /// early.
    /// </summary>
    public int Turn => Read(RoomProperties.TimerState)?.turnNumber ?? -1;

    public GameOver? Outcome => Read(RoomProperties.GameOver);

    public void Connect()
    {
        // Otherwise a step of an earlier connection could pass for one of the new. HoldsAt stays
        // as it was set.
        Step = EMatchmakingStep.None;
        Library.Connect(GameVersion, Login.Token);
    }

    public void Create(string plugin, int secondsBeforeBot = 0) => Library.CreateRoom(new RoomOptions
    {
        plugin = plugin,
        isOpen = plugin == PluginName.StandardMatch,
        isVisible = plugin == PluginName.StandardMatch,
        secondsBeforeBot = $"{secondsBeforeBot}",
    });

    /// <param name="owner">In whose name; the client's own unless given.</param>
    public void Send(BaseCommandDto command, PlayerId? owner = null)
    {
        var code = GameEventCode.Get(command.GetType());
        // Overwrites the command's args. Only queued kinds use up a number; others carry 0 and
        // leave no gap in the count.
        command.args = new MessageArgs { id = code.Queue ? ++eventNumber : 0, owner = owner ?? Id };
        Library.RaiseEvent(code, Serializer.SerializeCommand(command));
    }

    public T? Read<T>(Property<T> property) => Read(property.Name, property);

    public T? Read<T>(PlayerId player, Property<T> property) => Read(PlayerProperties.GetPlayerPropertyKey(player, property), property);

    public T? Read<T>(EntityId entity, Property<T> property) => Read(RoomProperties.GetEntityPropertyKey(entity, property), property);

    public EntityId HeroOf(PlayerId player) => Read(RoomProperties.PlayerHeroes)!.Single(hero => hero.playerId == player).entityId;

    /// <summary>Numbers the own hero first, as a game does.</summary>
    public RoomSetupCommandDto BuildBoard()
    {
        // Needs the static info, which the room tells before the SetupGame step.
        var map = maps.Single(map => new MapId(map.id) == StaticInfo!.room!.mapId);
        var tileCount = map.width * map.height;
        PlayerStaticInfo[] players = [Own, Opponent];
        // On a map of 10 by 8 tiles, the left hero stands on tile 1 and the right one on tile 78,
        // next to the portals on 0 and 79.
        var heroes = players.Select((player, index) => new EntityInfo
        {
            id = new EntityId(index + 1),
            type = EEntityType.Hero,
            definitionId = player.heroId,
            level = player.level,
            owner = player.playerId,
            tile = (ushort)(player.boardSide == BoardSideId.Left ? 1 : tileCount - 2),
            health = 1000,
        }).ToArray();
        // Takes the id after the two heroes, which leaves 4 as the next free one; tests count on
        // that for the first entity they summon.
        var gem = new EntityInfo { id = new EntityId(3), type = EEntityType.Collectible, owner = PlayerId.Gaia, tile = 20, health = 1000 };
        var portals = players.Select(player =>
            new PortalPosition { playerId = player.playerId, tile = player.boardSide == BoardSideId.Left ? 0 : tileCount - 1 });
        // Tests spoil the entities by index: 0 is the gem, 1 the own hero, 2 the opponent's.
        return new RoomSetupCommandDto
        {
            entities = [gem, .. heroes],
            playerHeroes = [.. heroes.Select(hero => new PlayerHeroId { playerId = hero.owner, entityId = hero.id })],
            portalPositions = [.. portals],
            tileCount = tileCount,
        };
    }

    /// <summary>Answers the room's last step.</summary>
    public void PassGate()
    {
        // Steps without a case, such as None and Canceled, are left unanswered.
        switch (Step)
        {
            case EMatchmakingStep.UsersJoined:
                Send(new SendUserInfoDto { token = Login.Token });
                break;
            case EMatchmakingStep.SetupGame:
                Send(BuildBoard(), PlayerId.Gaia);
                break;
            case EMatchmakingStep.GameReady:
                Send(new PlayerReadyCommandDto());
                break;
        }
    }

    /// <summary>
    /// A missing room or key gives the default, which for a number is 0 and not null. Values that
    /// are not stored as serialized bytes are cast as they are.
    /// </summary>
    private T? Read<T>(string key, Property<T> property) => Library.Room?.Properties.GetValueOrDefault(key) switch
    {
        null => default,
        byte[] bytes when property.IsSerialized => Serializer.Deserialize<T>(bytes).Value,
        var value => (T)value,
    };

    private void Take(BaseCommandDto command)
    {
        // Comes before Received and PassGate, so that whatever they send already has the next
        // number.
        eventNumber = GameEventCode.Get(command.GetType()).Queue ? command.args!.id : eventNumber;
        StaticInfo = command as StaticInfoDto ?? StaticInfo;
        Received?.Invoke(command);
        if (command is MatchmakingCommandDto { status: var step })
        {
            // Must be set before PassGate, which chooses its answer by it.
            Step = step;
            if (step != HoldsAt)
            {
                PassGate();
            }
        }
    }
}
