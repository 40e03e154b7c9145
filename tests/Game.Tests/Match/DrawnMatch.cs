using System.Collections;
using System.Numerics;
using Fennow.Engine;
using Fennow.Engine.Input;
using Fennow.Game.Core.Modules;
using Fennow.Game.Core.Vocabulary;
using Fennow.Game.Definitions;
using Fennow.Game.Match;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Stats;
using Fennow.Game.Match.Flow.Commands;
using Fennow.Game.Match.Status;
using Fennow.Game.Presentation.Music;
using Fennow.Game.Samples.Matches;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;
using Fennow.Protocol.Match.Commands;
using Fennow.Protocol.Match.State;

namespace Fennow.Game.Tests.Match;

/// <summary>
/// The real rules on a drawn board, for tests that read like a story:
/// <code>
/// using var match = DrawnMatch.OnBoard("flat 5x7").Hero("ours", at: "c1").Hireling("theirs", at: "c6").Begin();
/// match.Cast("FireBall", on: "c6");
/// </code>
/// Tiles are named as in chess, a1 near and left. A piece whose name begins with "their" is player 2's, any other
/// player 1's, who begins. Each step runs until the board is at rest; a logged error fails the test at its end.
/// </summary>
internal sealed class DrawnMatch : IDisposable
{
    private static readonly MapId map = new("drawn");

    private readonly Dictionary<string, EntityId> pieces = [];
    private readonly Dictionary<PlayerId, (string Name, string Tile, PlayerStaticInfo Info)> heroes = [];
    private readonly List<Action> waitingForBegin = [];
    private readonly Queue<BaseCommandDto> inbox = [];
    private DrawnMatch? other;
    private bool hasBegun;

    private DrawnMatch(string drawing, int localPlayer, Action? prepare)
    {
        GameEngine.Register<IDatabasesModule>(Definitions);
        prepare?.Invoke();
        Local = new LocalMatch(new PlayerId(localPlayer));
        Definitions.Add(map, Read(drawing));
        Run(Local.Initialize());
    }

    /// <summary>Asking for it makes its game the current one, so that static calls reach it also beside a second match.</summary>
    public TestGame Game
    {
        get
        {
            field.Platform.MakeCurrent();
            return field;
        }
    } = TestGame.WithBuiltContent();

    /// <summary>Add what the shipped content lacks: a spell, a status, a piece.</summary>
    public TestDefinitions Definitions { get; } = new();

    public LocalMatch Local { get; }

    /// <summary>All that this game has sent to the room since the match began.</summary>
    public List<BaseCommandDto> Sent => Local.Client.Raised;

    public IGridModule Grid => Module<IGridModule>();

    /// <summary>Each piece with its tile, and each unit with its hit points and statuses; the same on both clients.</summary>
    public string Board => string.Join("; ", Module<IEntityModule>().Entities.Select(Describe));

    /// <summary>The tile of that name; a0 lies beside the board.</summary>
    public int this[string tile] => Grid.GridToIndex(PointOf(tile));

    /// <param name="drawing">"flat 5x7" (columns x rows), or rows from the far one on, "..#/L.R": # a rock, L and R the portals.</param>
    /// <param name="localPlayer">Whose client this is; player 2 sits on the right.</param>
    /// <param name="prepare">Registers support modules of the test's own.</param>
    public static DrawnMatch OnBoard(string drawing, int localPlayer = 1, Action? prepare = null) => new(drawing, localPlayer, prepare);

    /// <summary>The clients of both players, each set up by the same steps and begun. What one sends, the other gets; both run when one does.</summary>
    public static (DrawnMatch First, DrawnMatch Second) OnTwoClients(string drawing, Func<DrawnMatch, DrawnMatch> setUp)
    {
        var (first, second) = (setUp(OnBoard(drawing, localPlayer: 1)), setUp(OnBoard(drawing, localPlayer: 2)));
        (first.other, second.other) = (second, first);
        first.Local.Client.CommandRaised += second.inbox.Enqueue;
        second.Local.Client.CommandRaised += first.inbox.Enqueue;
        return (first, second);
    }

    public T Module<T>()
        where T : class, IBaseGameplayModule
    {
        Game.Platform.MakeCurrent();
        return GamePlayEngine.Module<T>();
    }

    /// <summary>Before <see cref="Begin"/>. Gives such units round figures at level 1, by day and by night, however the shipped ones are tuned.</summary>
    public DrawnMatch WithFigures(string kind, int hitPoints, int attack)
    {
        var unit = Definitions.Entities[DefinitionOf(kind)];
        foreach (var half in new[] { EClockCycle.Day, EClockCycle.Night })
        {
            var id = unit.GetStatsPackId(half, level: 1);
            var shipped = Definitions.Stats[id];
            Definitions.Add(id, new StatsPack
            {
                MovePatternId = shipped.MovePatternId,
                MovementType = shipped.MovementType,
                Stats =
                [
                    new() { StatType = EStat.HitPoints, RangeType = EStatRangeType.MinMax, DefaultValue = hitPoints, DefaultMax = hitPoints },
                    new() { StatType = EStat.AttackDamage, DefaultValue = attack },
                    .. shipped.Stats.Where(static stat => stat.StatType is not (EStat.HitPoints or EStat.AttackDamage)),
                ],
            });
        }

        return this;
    }

    /// <summary>Before <see cref="Begin"/>. A side may do without a hero.</summary>
    /// <param name="abilities">By name, the active one first.</param>
    /// <param name="cards">The hand; these and the hirelings by name, at level 1 unless the name ends in a level.</param>
    public DrawnMatch Hero(
        string name, string at, string hero = "Rodezuzu", int level = 1, string[]? abilities = null, string[]? cards = null, string[]? hirelings = null)
    {
        Game.Platform.MakeCurrent();
        var info = LocalMatch.Player(OwnerOf(name), DefinitionOf(hero), level);
        var known = Definitions.Abilities.GetAbilitiesforHero(info.heroId);
        info.abilities = [.. (abilities ?? []).Select(ability => known.Single(entry => entry.Id.Name == ability).Ability.Order)];
        info.cards = [.. (cards ?? []).Select(card => Spell(card))];
        info.minions = [.. (hirelings ?? []).Select(hireling => Spell(hireling))];
        heroes[info.playerId] = (name, at, info);
        return this;
    }

    /// <summary>It comes without a summon, so awake.</summary>
    public DrawnMatch Hireling(string name, string at, string kind = "MadGnome", int level = 1) => Piece(name, at, kind, level);

    /// <summary>Any piece, before or after <see cref="Begin"/>: "FireTrap", "HealthPotion". Only units and traps have an owner.</summary>
    public DrawnMatch Piece(string name, string at, string kind, int level = 1, EBoardOrientation? orientation = null)
    {
        if (!hasBegun)
        {
            waitingForBegin.Add(() => Piece(name, at, kind, level, orientation));
            return this;
        }

        var definition = DefinitionOf(kind);
        var owner = Definitions.Entities[definition].Type is EEntityType.Hireling or EEntityType.Trap ? OwnerOf(name) : PlayerId.Gaia;
        OnBoth(match => match.pieces[name] = match.Local.Spawn(definition, owner, match[at], level, orientation));
        return Settle();
    }

    /// <summary>Sets the board up and begins turn 0, by day unless <paramref name="dayStep"/> is 8 or more.</summary>
    /// <param name="beginsTurn">Without a turn nobody's controller listens to the board.</param>
    public DrawnMatch Begin(int dayStep = 0, bool beginsTurn = true)
    {
        Game.Platform.MakeCurrent();
        PlayerStaticInfo[] players =
        [
            .. new[] { LocalMatch.First, LocalMatch.Second }.Select(id =>
                heroes.TryGetValue(id, out var hero) ? hero.Info : LocalMatch.Player(id, DefinitionOf("Rodezuzu"))),
        ];
        Run(Local.Begin(map, players, dayStep, player => heroes.TryGetValue(player, out var hero) ? this[hero.Tile] : null));
        hasBegun = true;
        foreach (var (player, hero) in heroes)
        {
            pieces[hero.Name] = Module<IEntityModule>().GetPlayerHero(player).Id;
        }

        waitingForBegin.ForEach(step => step());
        Settle();
        if (beginsTurn)
        {
            NextTurn();
        }

        Sent.Clear();
        return this;
    }

    public DrawnMatch NextTurn(int turns = 1)
    {
        for (var i = 0; i < turns; i++)
        {
            OnBoth(static match => match.Local.BeginTurn());
            Settle();
        }

        return this;
    }

    /// <summary>The next turn, which brings the first step of the night, or of the day.</summary>
    public DrawnMatch NextTurnAt(int dayStep)
    {
        OnBoth(match =>
        {
            match.Local.Room.SetDayStep(dayStep);
            match.Local.BeginTurn();
        });
        return Settle();
    }

    /// <summary>Sends the command, whatever range, mana and actions say.</summary>
    /// <param name="on">One tile, or several with spaces between.</param>
    public DrawnMatch Cast(string spell, string on, string by = "ours", int level = 1)
    {
        var id = Spell(spell, level);
        int[] tiles = [.. on.Split(' ').Select(tile => this[tile])];
        Module<ICommandModule>().GetCommand<CastSpellEvent>().SendEvent(OwnerOf(by), Definitions.Spells[id].SpellType, Id(by), tiles, id);
        return Settle();
    }

    public DrawnMatch Attack(string attacker, string target, bool isRanged = false) =>
        Cast(Module<IEntityModule>().GetEntityBasicAttack(Id(attacker), isRanged).Name, TileOf(target), attacker);

    /// <param name="path">With its first tile: "a1 b1 c1".</param>
    public DrawnMatch Move(string unit, string path)
    {
        Module<ICommandModule>().GetCommand<MoveEvent>().SendEvent(OwnerOf(unit), Id(unit), Path(path));
        return Settle();
    }

    /// <summary>On this client alone.</summary>
    public DrawnMatch Give(string unit, string status, string? from = null)
    {
        Module<IStatusModule>().AddStatus(new StatusInfoToAdd(Id(from ?? unit), Id(unit), new StatusDataId(status)));
        return Settle();
    }

    public DrawnMatch SetHealth(string unit, int health)
    {
        OnBoth(match => match.Module<IStatsModule>().SetStatValue(match.Entity(unit).StatsPackId, EStat.HitPoints, health));
        return Settle();
    }

    /// <summary>Names the youngest piece on a tile, such as one that a spell has made.</summary>
    public DrawnMatch Name(string name, string at)
    {
        OnBoth(match => match.pieces[name] = match.Grid.GetEntitiesOnTile(match[at])[^1]);
        return this;
    }

    public EntityId Id(string piece) => pieces[piece];

    public Entity Entity(string piece) => Module<IEntityModule>().GetEntity(Id(piece));

    public bool Has(string piece) => Entity(piece).Exists;

    public string TileOf(string piece) => NameOf(Grid.GetEntityTile(Id(piece)));

    public int StatOf(string unit, EStat stat) => Module<IStatsModule>().GetStatValue(Entity(unit).StatsPackId, stat);

    public int HealthOf(string unit) => StatOf(unit, EStat.HitPoints);

    /// <summary>The hit points that it lacks.</summary>
    public int DamageOf(string unit) => Module<IStatsModule>().GetStatInfo(Entity(unit).StatsPackId, EStat.HitPoints).Max - HealthOf(unit);

    /// <summary>"BurnStatus, ShieldStatus01 x2", the oldest first.</summary>
    public string StatusesOf(string unit) => StatusesOf(Id(unit));

    public string NameOf(int tile) => $"{(char)('a' + Grid.IndexToGrid(tile).x)}{Grid.IndexToGrid(tile).y + 1}";

    /// <summary>Reads "a1 b1! c1", the mark on the tile that interrupts it.</summary>
    public TilePath Path(string path)
    {
        var names = path.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        int[] tiles = [.. names.Select(name => this[name.TrimEnd('!')])];
        return Array.FindIndex(names, static name => name.EndsWith('!')) is var at and >= 0 ? new TilePath(tiles, at) : new TilePath(tiles);
    }

    public string Write(TilePath path) => string.Join(' ', path.Tiles.Select((tile, i) => NameOf(tile) + (i == path.InterruptedAt ? "!" : "")));

    /// <summary>A card or summon at a level, an ability, or any other spell by its whole name.</summary>
    public SpellId Spell(string name, int level = 1) =>
        new[] { new SpellId(name), new SpellId(name + "Spell") }.FirstOrDefault(Definitions.Spells.Contains, new SpellId($"{name}{level:00}"));

    public Vector2 OnScreen(string tile, float height = 0) =>
        Game.Platform.World.MainCamera!.WorldToScreen(Grid.GridToWorld(PointOf(tile)) + (Vector3.UnitY * height)).AsVector2();

    /// <summary>A real click, and no more frames than that takes.</summary>
    public void Click(string tile, float height = 0) => Do(new PointerPressed(OnScreen(tile, height)), new PointerReleased(OnScreen(tile, height)));

    public void Do(params InputEvent[] inputs)
    {
        foreach (var input in inputs)
        {
            Game.Platform.Input.Post(input);
            Frame();
        }
    }

    public void Run(IEnumerator procedure) => Game.Run(until: Game.Platform.Tasks.Start(procedure));

    /// <summary>Runs frames until all that was set off has played out, and the room has answered.</summary>
    public DrawnMatch Settle()
    {
        for (int frames = 0, calm = 0; calm < 3; frames++)
        {
            Assert.True(frames < 1800, "The board does not come to rest within a minute.");
            Frame();
            calm = (other?.IsAtRest() ?? true) && IsAtRest() ? calm + 1 : 0;
        }

        return this;
    }

    /// <summary>Takes the errors that the test expects out of the log.</summary>
    public string[] TakeErrors()
    {
        string[] errors = [.. Game.Log.Where(IsError).Select(static entry => entry.Error?.ToString() ?? entry.Message)];
        Game.Log.RemoveAll(IsError);
        return errors;
    }

    public void Dispose()
    {
        Game.Platform.MakeCurrent();
        Local.End();
        Game.Dispose();
        var errors = TakeErrors();
        Assert.True(errors.Length == 0, string.Join('\n', errors));
    }

    private static bool IsError(LogEntry entry) => entry.Level >= LogLevel.Error;

    private static PlayerId OwnerOf(string piece) => piece.StartsWith("their", StringComparison.Ordinal) ? LocalMatch.Second : LocalMatch.First;

    private static Point PointOf(string tile) => new(tile[0] - 'a', int.Parse(tile[1..]) - 1);

    private static EntityDefinitionId DefinitionOf(string kind) => new(kind + "Definition");

    private static MapData Read(string drawing)
    {
        var rows = drawing.Split(' ', 'x') is ["flat", var columns, var height]
            ? [.. Enumerable.Repeat(new string('.', int.Parse(columns)), int.Parse(height))]
            : drawing.Split('/').Reverse().ToArray();
        var marks = string.Concat(rows);

        // A board that draws no portals has their places in two corners.
        MapPoint[] portals =
        [
            new() { BoardSideId = BoardSideId.Left, TileId = Math.Max(marks.IndexOf('L'), 0) },
            new() { BoardSideId = BoardSideId.Right, TileId = marks.Contains('R') ? marks.IndexOf('R') : marks.Length - 1 },
        ];
        return new MapData
        {
            Width = rows[0].Length,
            Height = rows.Length,
            SceneId = new SceneId("MapMeadow"),
            Music = new() { MusicTracks = [Track("Music_Meadow_Day", EMusicType.Day), Track("Music_Meadow_Night", EMusicType.Night)] },
            PortalPoints = portals,
            SpawnPoints = portals,
            Tiles =
            [
                .. marks.Index().Where(static mark => mark.Item != '.').Select(static mark =>
                    new TileContent { TileIndex = mark.Index, Content = [new() { Id = DefinitionOf(mark.Item == '#' ? "Rock" : "Portal") }] }),
            ],
        };

        static MusicTrackData Track(string sound, EMusicType type) => new() { MusicSoundId = new SoundId(sound), MusicType = type };
    }

    private string StatusesOf(EntityId id) =>
        string.Join(", ", Module<IStatusModule>().GetStatuses(id).Select(static status => status.Data.Id.Name + (status.Stack > 1 ? $" x{status.Stack}" : "")));

    private string Describe(Entity piece) => $"{piece.Id.Id} {piece.Type} {piece.DefinitionId.Id} on {NameOf(Grid.GetEntityTile(piece.Id))}"
        + (piece.IsUnit ? $" with {Module<IStatsModule>().GetStatValue(piece.StatsPackId, EStat.HitPoints)} [{StatusesOf(piece.Id)}]" : "");

    private bool IsAtRest()
    {
        Game.Platform.MakeCurrent();
        return inbox.Count == 0 && Local.IsAtRest;
    }

    /// <summary>This one last, so that its game stays the current one.</summary>
    private void OnBoth(Action<DrawnMatch> step)
    {
        foreach (var match in other is null ? [this] : new[] { other, this })
        {
            match.Game.Platform.MakeCurrent();
            step(match);
        }
    }

    private void Frame() => OnBoth(static match =>
    {
        while (match.inbox.TryDequeue(out var command))
        {
            if (command is MoveCommandDto or CastSpellCommandDto or MoveAndCastCommandDto or CreateEntityCommandDto or DestroyEntityCommandDto or UpdateEntityActionsDtos)
            {
                match.Local.Announce(command, sender: match.other!.Local.LocalPlayer.Id);
            }
            else
            {
                match.Local.Room.Book(command);
            }
        }

        match.Game.Run(seconds: 1 / 30d);
    });
}
