using MessagePack;

namespace Fennow.Protocol.Match.Realtime;

/// <summary>How busy the one lobby of the service is.</summary>
/// <param name="Players">Those who have the game open.</param>
[MessagePackObject]
public readonly record struct LobbyStatistics([property: Key(0)] int Players, [property: Key(1)] int Rooms)
{
    public const string LobbyName = "Ranked";
}
