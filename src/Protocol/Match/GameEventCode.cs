/*
 * Builds a fixed table of event kinds once, when the type is first used, and looks them up from
 * either side. Each static field calls Add, which takes the next free number and files the entry
 * both in a list, indexed by that number, and in a dictionary keyed by command type. A receiver
 * goes from byte to entry, as Serializer.DeserializeCommand does to learn which record to read; a
 * sender can go from command type to entry. After initialisation the shown code only reads both
 * collections.
 */
using Fennow.Protocol.Match.Commands;

namespace Fennow.Protocol.Match;

/// <summary>
/// The kinds of events in a match: the byte under which each travels, the command it carries and whether it waits its
/// turn in the command queue. The byte is the place in this list, so new codes go to its end.
/// </summary>
public readonly record struct GameEventCode
{
    /// <summary>
    /// Both collections must stay above the event fields: static initialisers run in textual order,
    /// and Add would otherwise meet a null list.
    /// </summary>
    private static readonly List<GameEventCode> codes = [];
    private static readonly Dictionary<Type, GameEventCode> codesByType = [];

    /// <summary>
    /// The list is still empty here, so ping gets 0, emote 1 and move 2. Inserting or reordering a
    /// line shifts the codes after it, and the two ends of a connection would then disagree.
    /// </summary>
    public static readonly GameEventCode ping = Add<PingCommandDto>("ping", queue: false);
    public static readonly GameEventCode emote = Add<EmoteDto>("emote", queue: false);
    public static readonly GameEventCode move = Add<MoveCommandDto>("move");
    public static readonly GameEventCode castSpell = Add<CastSpellCommandDto>("castSpell");
    public static readonly GameEventCode teleport = Add<TeleportCommandDto>("teleport");
    public static readonly GameEventCode pauseTimer = Add<PauseCommandDto>("pauseTimer");
    public static readonly GameEventCode endTurn = Add<EndTurnCommandDto>("endTurn");
    public static readonly GameEventCode createEntity = Add<CreateEntityCommandDto>("createEntity");
    public static readonly GameEventCode destroyEntity = Add<DestroyEntityCommandDto>("destroyEntity");
    public static readonly GameEventCode startTurn = Add<StartTurnCommandDto>("startTurn");
    public static readonly GameEventCode playerReady = Add<PlayerReadyCommandDto>("playerReady");
    public static readonly GameEventCode gameOver = Add<GameOverDto>("gameOver");
    public static readonly GameEventCode staticInfo = Add<StaticInfoDto>("staticInfo");
    public static readonly GameEventCode setupRoom = Add<RoomSetupCommandDto>("setupRoom");
    public static readonly GameEventCode moveAndCast = Add<MoveAndCastCommandDto>("moveAndCast");
    public static readonly GameEventCode userInfo = Add<SendUserInfoDto>("userInfo");
    public static readonly GameEventCode updateEntityPosition = Add<UpdateEntityPositionDto>("updateEntityPosition");
    public static readonly GameEventCode updateEntityHealth = Add<UpdateEntityHealthDto>("updateEntityHealth");
    public static readonly GameEventCode updateEntityStatus = Add<UpdateEntityStatusesDto>("updateEntityStatus");
    public static readonly GameEventCode updateEntityAction = Add<UpdateEntityActionsDtos>("updateEntityAction");
    public static readonly GameEventCode changeTime = Add<ChangeTimeDto>("changeTime");
    public static readonly GameEventCode updateMana = Add<UpdateManaDto>("updateMana");
    public static readonly GameEventCode pickCollectable = Add<PickCollectableDto>("pickCollectable");
    public static readonly GameEventCode forfeit = Add<ForfeitGameDto>("forfeit");
    public static readonly GameEventCode matchmaking = Add<MatchmakingCommandDto>("matchmaking");
    public static readonly GameEventCode lockDeckCard = Add<LockDeckCardDto>("lockDeckCard");

    private GameEventCode(byte code, string name, Type type, bool queue)
    {
        Code = code;
        DebugName = name;
        Type = type;
        Queue = queue;
    }

    public byte Code { get; }

    public string DebugName { get; }

    /// <summary>The command that the event carries.</summary>
    public Type Type { get; }

    /// <summary>Whether the event is numbered and waits in the command queue; otherwise it acts as soon as it arrives.</summary>
    public bool Queue { get; }

    /// <summary>
    /// A new array on each call, in code order, so the index of an entry equals its code.
    /// </summary>
    public static GameEventCode[] All() => [.. codes];

    public static GameEventCode Get(byte code) =>
        TryGet(code, out var found) ? found : throw new KeyNotFoundException($"No game event has the code {code}.");

    /// <summary>
    /// Matches the exact type only, so a subclass of a registered command is not found; an
    /// unregistered type throws KeyNotFoundException.
    /// </summary>
    public static GameEventCode Get(Type commandType) => codesByType[commandType];

    /// <summary>
    /// With 26 entries, 25 finds lockDeckCard and 26 returns false. On failure the out value is
    /// default, whose code 0 compares equal to ping, so callers must check the result first.
    /// </summary>
    public static bool TryGet(byte code, out GameEventCode found)
    {
        var exists = code < codes.Count;
        found = exists ? codes[code] : default;
        return exists;
    }

    public static bool TryGet(Type commandType, out GameEventCode found) => codesByType.TryGetValue(commandType, out found);

    public static string SafeDebugName(byte code) => TryGet(code, out var found) ? found.DebugName : "Unknown GameEventCode";

    /// <summary>
    /// The code alone identifies an entry, which replaces the record's comparison of all properties
    /// and agrees with GetHashCode.
    /// </summary>
    public bool Equals(GameEventCode other) => Code == other.Code;

    public override int GetHashCode() => Code;

    public override string ToString() => $"Code: {Code}, DebugName: {DebugName}, Type: {Type.Name}";

    public static implicit operator byte(GameEventCode code) => code.Code;

    private static GameEventCode Add<T>(string name, bool queue = true)
        where T : BaseCommandDto
    {
        // The count before adding is the index the entry is about to get, which keeps list
        // position and code equal. A byte limits the table to 256 entries. Registering a command
        // type twice makes the dictionary throw, and the type then fails to initialise.
        var code = new GameEventCode((byte)codes.Count, name, typeof(T), queue);
        codes.Add(code);
        codesByType.Add(typeof(T), code);
        return code;
    }
}
