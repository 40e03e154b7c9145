/*
 * Turns what a client hears into plain text that a test can compare as one sequence. The private
 * constructor subscribes to the library's notices and to the received commands; each adds a line
 * to Heard in the order of arrival, and commands are kept in Events as well. The other members
 * read the room's state or build commands, which go out only when the test sends them.
 */
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;
using Fennow.Protocol.Match.Commands;
using Fennow.Protocol.Match.State;

namespace Fennow.Game.Tests.Rooms;

/// <summary>A scripted client of a test, which keeps all that it hears.</summary>
public sealed class Guest : ScriptedClient
{
    public Guest(Login login, RunningServices services)
        : this(login, services, services.Rooms.AddLink())
    {
    }

    /// <summary>
    /// The link comes in as a parameter because both the base call and the Link property need the
    /// same one: a test that cuts Link then cuts the connection which this client opened.
    /// </summary>
    private Guest(Login login, RunningServices services, RoomLink link)
        : base(login, services.Host, services.Clock, () => link.Open(login.RoomsAddress))
    {
        Link = link;
        Library.ConnectedToMaster += () => Heard.Add("connected");
        Library.AuthenticationFailed += _ => Heard.Add("authentication failed");
        // Causes are written as numbers, as in "lost 1043".
        Library.ConnectingFailed += cause => Heard.Add($"connecting failed {(int)cause}");
        Library.ConnectionLost += cause => Heard.Add($"lost {(int)cause}");
        Library.Disconnected += () => Heard.Add("disconnected");
        Library.RoomCreated += () => Heard.Add("created");
        Library.RoomJoined += () => Heard.Add("joined");
        Library.JoinFailed += (error, _) => Heard.Add($"join failed {error}");
        Library.RandomJoinFailed += (error, _) => Heard.Add($"random join failed {error}");
        Library.PlayerEntered += player => Heard.Add($"entered {player.ActorNumber}");
        Library.PlayerLeft += player => Heard.Add($"left {player.ActorNumber}");
        Library.PropertiesChanged += changes => Heard.Add($"[{string.Join(' ', changes.Select(change => change.Key))}]");
        Received += command =>
        {
            Events.Add(command);
            // A matchmaking command appears as its step, such as "UsersJoined", any other by its
            // event name, such as "gameOver".
            Heard.Add(command is MatchmakingCommandDto { status: var step } ? $"{step}" : GameEventCode.Get(command.GetType()).DebugName);
        };
    }

    public RoomLink Link { get; }

    /// <summary>Notices, events by their names, steps of the set-up, and the keys of each update in brackets.</summary>
    public List<string> Heard { get; } = [];

    public List<BaseCommandDto> Events { get; } = [];

    /// <summary>All that the room holds, to compare.</summary>
    public string[] Table =>
    [
        .. Library.Room!.Properties
            .Select(entry => $"{entry.Key}={(entry.Value is byte[] bytes ? Convert.ToHexString(bytes) : entry.Value)}").Order(),
    ];

    public EntityId Hero => HeroOf(Id);

    public int Mana => Read(Id, PlayerProperties.Mana);

    public List<SpellId> Hand => Read(Id, PlayerProperties.Deck)!.ids;

    public CastSpellCommandDto Card(SpellId card, byte manaCost = 0) =>
        new() { caster = Hero, targets = [5], spellId = card, type = ESpellType.Card, manaCost = manaCost, casterOwner = Id };

    /// <summary>
    /// The id is the test's own choice, so that later commands can name the same entity; the one
    /// tile fills both tile fields.
    /// </summary>
    public CreateEntityCommandDto Summon(int id, EEntityType type = EEntityType.Hireling, ushort tile = 10) =>
        new() { entities = [new EntityInfo { id = new EntityId(id), type = type, owner = Id, tile = tile, tiles = [tile], health = 1000 }] };

    /// <returns>What had been heard.</returns>
    public string[] Forget()
    {
        // Copied before clearing, since the list itself is emptied and used again.
        string[] heard = [.. Heard];
        Heard.Clear();
        Events.Clear();
        return heard;
    }
}
