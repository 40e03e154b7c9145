using Fennow.Server.Pushes;
using Fennow.Server.Rooms.Lobby;
using Fennow.Server.Rooms.Plugins;
using Fennow.Server.Settings;

namespace Fennow.Server.Rooms;

/// <summary>All that lobby and plugins know of the services around them.</summary>
/// <param name="Log">Hears of failures.</param>
internal sealed record RoomContext(GameRules Rules, ServerClock Clock, RoomAccounts Accounts, PushSockets Pushes, Settlements Settlements, Action<string> Log)
{
    /// <summary>With the code of an event that a room has dropped. Honest play has such too, so they are not logged.</summary>
    public event Action<byte>? EventDropped;

    /// <summary>Changes the plan of each new room: for exhibitions, tests and benchmarks, which say who plays where.</summary>
    public Func<MatchPlan, MatchPlan>? Arrange { get; set; }

    public Unpaired Unpaired { get; } = new(Rules.Settings.room, Clock);

    public void NoteDropped(byte code) => EventDropped?.Invoke(code);
}
