using MessagePack;

namespace Fennow.Protocol.Match.Realtime;

/// <summary>
/// The room that a client asks for. These are wishes: the plugin decides how many play and how long a place is kept,
/// and tier and trophies count as they stand in the creator's account.
/// </summary>
[MessagePackObject]
public sealed class RoomOptions
{
    /// <summary>One of <see cref="PluginName"/>, with the stage behind it for the campaign.</summary>
    [Key(0)] public string? plugin;
    [Key(1)] public int maxPlayers;
    [Key(2)] public bool isOpen;
    [Key(3)] public bool isVisible;
    [Key(4)] public int emptyRoomTtlMs;

    /// <summary>The lobby property "C0".</summary>
    [Key(5)] public int tier;

    /// <summary>The lobby property "C1".</summary>
    [Key(6)] public int trophies;

    /// <summary>The lobby property "C2": a whole number as text.</summary>
    [Key(7)] public string? secondsBeforeBot;
}
