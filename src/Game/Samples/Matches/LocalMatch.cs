using System.Collections;
using Fennow.Game.Content;
using Fennow.Game.Content.Pools;
using Fennow.Game.Core.Modules;
using Fennow.Game.Core.Saving;
using Fennow.Game.Core.Scenes;
using Fennow.Game.Core.Vocabulary;
using Fennow.Game.Definitions;
using Fennow.Game.Match;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Board.Maps;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Players;
using Fennow.Game.Match.Entities.Traps;
using Fennow.Game.Match.Flow.Commands;
using Fennow.Game.Match.Flow.Turns;
using Fennow.Game.Presentation.Effects;
using Fennow.Game.Presentation.Music;
using Fennow.Game.Presentation.Sequences;
using Fennow.Game.Presentation.Sound;
using Fennow.Game.Services.Settings;
using Fennow.Game.StartUp;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;
using Fennow.Protocol.Match.Commands;
using Fennow.Protocol.Match.State;

namespace Fennow.Game.Samples.Matches;

/// <summary>
/// The real rules of a match without the services, for samples, benchmarks and tests. Its caller takes the room's part:
/// it puts pieces on the board and begins the turns, whose clock stands still. Player 1 begins.
/// </summary>
internal sealed class LocalMatch
{
    public static readonly PlayerId First = new(1), Second = new(2);

    private const int TurnTime = 45_000;

    private static readonly SceneId container = new("container");

    private readonly GamePlayEngine engine = new();
    private readonly Queue<BaseCommandDto> unbooked = [];
    private GameFlow? flow;

    /// <summary>Needs a <see cref="GameEngine"/> with its content. Of the support modules it adds those that are not there.</summary>
    public LocalMatch(PlayerId localPlayer)
    {
        var config = GameConfig.Load();
        Supply<ISaveModule>(() => new SaveModule());
        Supply<ISceneModule>(() => new SceneModule(config.SceneModuleConfig));
        Supply<IDatabasesModule>(() => new DatabasesModule(config.DatabaseHolderModuleConfig));
        Supply<IPoolModule>(() => new PoolModule());
        Supply<IVfxModule>(() => new VfxModule(config.VfxModuleConfig));
        Supply<ISoundModule>(() => new SoundModule(config.SoundModuleConfig));
        Supply<ISfxModule>(() => new SfxModule(config.SfxModuleConfig));
        Supply<ISettingModule>(() => new SettingModule());
        Supply<IMusicModule>(() => new MusicModule(config.MusicModuleConfig));

        LocalPlayer = localPlayer;
        Client = new HandFilledRoom(localPlayer.Id);
        Client.CommandRaised += unbooked.Enqueue;
        Room = new LocalRoom(Client);
        engine.CreateModules(Client);
    }

    public PlayerId LocalPlayer { get; }

    public HandFilledRoom Client { get; }

    public LocalRoom Room { get; }

    public GameStateTracker State { get; } = new();

    /// <summary>-1 before the first.</summary>
    public int Turn { get; private set; } = -1;

    /// <summary>Whether the board stays as it is until somebody acts.</summary>
    public bool IsAtRest => unbooked.Count == 0 && GamePlayEngine.IsAtRest;

    private static IGridModule Grid => GamePlayEngine.Module<IGridModule>();

    private static IDatabasesModule Databases => GameEngine.Module<IDatabasesModule>();

    /// <summary>For who has no game running: a new <see cref="GameEngine"/> on the shipped content.</summary>
    public static LocalMatch OnShippedContent(PlayerId localPlayer)
    {
        _ = new GameEngine();
        GameEngine.Register<IAssetBundleModule>(ShippedContent.Open());
        return new LocalMatch(localPlayer);
    }

    /// <summary>A player with a hero in its first skins and nothing else; player 1 is on the left.</summary>
    public static PlayerStaticInfo Player(PlayerId id, EntityDefinitionId hero, int level = 1)
    {
        var skins = Databases.Skins.GetSkinsForHeroEntityId(hero);
        return new PlayerStaticInfo
        {
            playerId = id,
            boardSide = id == First ? BoardSideId.Left : BoardSideId.Right,
            name = $"Player {id.Id}",
            heroId = hero,
            level = (sbyte)level,
            daySkin = skins.First(static skin => skin.ClockCycle == EClockCycle.Day).Id,
            nightSkin = skins.First(static skin => skin.ClockCycle == EClockCycle.Night).Id,
            cards = [],
            abilities = [],
            minions = [],
        };
    }

    public IEnumerator Initialize()
    {
        yield return new ModuleInitilization([.. GameEngine.Modules]).Execute();
        yield return engine.InitializeModules();
        var scenes = GameEngine.Module<ISceneModule>();
        yield return scenes.LoadAndWaitForScene(container);
        scenes.SetActive(container);
    }

    /// <summary>Ends the match before it and sets up a board with the map's own pieces. Each player holds all its cards, and full mana.</summary>
    /// <param name="heroTile">Where a player's hero starts; none for a board without it. Without this, on the map's points.</param>
    public IEnumerator Begin(MapId mapId, PlayerStaticInfo[] players, int dayStep = 0, Func<PlayerId, int?>? heroTile = null)
    {
        End();
        yield return engine.EnableModules();
        GamePlayEngine.CoroutineRunner(KeepBooks());
        Introduce(mapId, players);

        var maps = GamePlayEngine.Module<IMapModule>();
        yield return maps.LoadMap(mapId);
        Grid.LoadGrid();
        Client.Set(RoomProperties.Entities, new EntityDatabase());
        foreach (var (tile, entry) in maps.MapLayout.Tiles.SelectMany(static tile => tile.Content, static (tile, entry) => (tile.TileIndex, entry)))
        {
            Room.Add(Piece(entry.Id, PlayerId.Gaia, tile, level: 0, entry.Orientation));
        }

        foreach (var player in players)
        {
            if ((heroTile is null ? maps.SpawnPoints.First(point => point.BoardSideId == player.boardSide).TileId : heroTile(player.playerId)) is { } tile)
            {
                Room.Add(Piece(player.heroId, player.playerId, tile, player.level, Facing(player.playerId)));
            }
        }

        Room.SetDayStep(dayStep);
        WriteTimer();
        yield return engine.GameWillBegin();
        yield return engine.ResyncModules();
        GamePlayEngine.UpdateAppState(GamePlayEngine.AppState.Running);
        flow = new GameFlow(State);
        foreach (var controller in GamePlayEngine.Module<IPlayerModule>().AllControllers)
        {
            controller.GameSetupComplete();
        }
    }

    /// <summary>The piece appears when the queue has run its command. Nobody has summoned it, so the camera holds still until the next turn.</summary>
    public EntityId Spawn(EntityDefinitionId definition, PlayerId owner, int tile, int level = 1, EBoardOrientation? orientation = null)
    {
        GamePlayEngine.Module<IScriptedSequenceModule>().ToggleOptionalEvent(false);
        var piece = Piece(definition, owner, tile, level, orientation ?? Facing(owner));
        Announce(new CreateEntityCommandDto { entities = [piece] });
        return piece.id;
    }

    /// <summary>Puts the piece into the room's books alone: it appears, without its arrival, at the next <see cref="Resync"/>.</summary>
    public EntityId Place(EntityDefinitionId definition, PlayerId owner, int tile, int level = 1)
    {
        var piece = Piece(definition, owner, tile, level, Facing(owner));
        Room.Add(piece);
        return piece.id;
    }

    /// <summary>Ends the running turn and begins the next: its side gets all actions and full mana. The day stays as it is.</summary>
    public void BeginTurn()
    {
        flow?.EndTurn();
        Turn++;
        WriteTimer();
        GiveActionsAndMana();
        flow?.BeginTurn(Turn);
    }

    /// <summary>To the side whose turn it is; the other has no actions.</summary>
    public void GiveActionsAndMana()
    {
        var player = Turn % 2 == 0 ? First : Second;
        Room.SetMana(player, LocalRoom.FullMana);
        Announce(new UpdateEntityActionsDtos
        {
            entries =
            [
                .. GamePlayEngine.Module<IEntityModule>().GetEntities(static entity => entity.IsUnit).Select(unit =>
                    new EntityActionsDto { id = unit.Id, availableActions = unit.OwnerId == player ? EPlayerActionType.All : EPlayerActionType.None }),
            ],
        });
    }

    /// <summary>The room takes note of the command and sends it to this game.</summary>
    public void Announce(BaseCommandDto command, int sender = 0)
    {
        command.args ??= new MessageArgs();
        Room.Book(command);
        Client.Receive(command, sender);
    }

    /// <summary>Takes at least a frame.</summary>
    public IEnumerator UntilAtRest()
    {
        do
        {
            yield return null;
        }
        while (!IsAtRest);
    }

    /// <summary>Lets the modules take over what the room says.</summary>
    public IEnumerator Resync() => engine.ResyncModules();

    public void End()
    {
        flow?.Dispose();
        (flow, Turn) = (null, -1);
        engine.Disable();
        unbooked.Clear();
        Client.Room.Table.Clear();
    }

    private static void Supply<T>(Func<IBaseModule> create)
        where T : class
    {
        if (!GameEngine.HasModule<T>())
        {
            GameEngine.Register<T>(create());
        }
    }

    private static EBoardOrientation Facing(PlayerId owner) =>
        owner == PlayerId.Gaia ? EBoardOrientation.UP
        : GamePlayEngine.Module<IPlayerModule>().GetPlayerInfo(owner).BoardSide == BoardSideId.Left ? EBoardOrientation.RIGHT
        : EBoardOrientation.LEFT;

    private void Introduce(MapId mapId, PlayerStaticInfo[] players)
    {
        var info = new RoomStaticInfo { firstToPlay = First, allPlayer = [First, Second], turnTime = TurnTime, clockCycleLength = LocalRoom.DayLength, mapId = mapId };
        Client.Set(RoomProperties.StaticInfo, info);
        var controllers = GamePlayEngine.Module<IPlayerModule>();
        controllers.CreateController(PlayerId.Gaia, EPlayerControllerType.Gaia);
        foreach (var player in players.OrderBy(player => player.playerId != LocalPlayer))
        {
            controllers.CreateController(player.playerId, player.playerId == LocalPlayer ? EPlayerControllerType.Human : EPlayerControllerType.Remote);
            Client.Set(player.playerId, PlayerProperties.StaticInfo, player);
            Client.Set(player.playerId, PlayerProperties.Deck, new Deck { cards = [.. (player.cards ?? []).Select(static card => new DeckCard(card))] });
            Room.SetMana(player.playerId, LocalRoom.FullMana);
        }

        GamePlayEngine.StaticRoomInfo(new StaticInfoDto { room = info, player = players });
    }

    private EntityInfo Piece(EntityDefinitionId definitionId, PlayerId owner, int tile, int level, EBoardOrientation orientation)
    {
        var definition = Databases.Entities[definitionId];

        // A hireling that counts as made in this turn would fall asleep.
        var turnCreated = definition.Type == EEntityType.Hireling ? Turn - 1 : Math.Max(Turn, 0);
        var isVisible = definition is not TrapDefinition { DefaultVisibleToOpponent: false };
        return GamePlayEngine.Module<ICommandModule>().GetCommand<CreateEntityEvent>()
            .Describe(owner, new EntityCreationInfo(LocalRoom.NextId, definitionId, tile, orientation, turnCreated, isVisible, level));
    }

    private void WriteTimer() => Client.Set(RoomProperties.TimerState, new TimerState { remainingTime = TurnTime, turnNumber = Turn });

    /// <summary>A frame after it was sent, as a real room's answer never comes inside the call that asks for it.</summary>
    private IEnumerator KeepBooks()
    {
        while (true)
        {
            while (unbooked.TryDequeue(out var command))
            {
                Room.Book(command);
            }

            yield return null;
        }
    }
}
