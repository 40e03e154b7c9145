using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Protocol.Matchmaking;

/// <summary>One search for an opponent.</summary>
public interface IMatchmaking
{
    /// <summary><see cref="EMatchmakingCode.None"/> while it runs.</summary>
    EMatchmakingCode Code { get; }

    /// <summary>Known after a success; so is <see cref="OpponentId"/>.</summary>
    PlayerId PlayerId { get; }

    PlayerId OpponentId { get; }

    /// <summary>Leaves the connection as it is. A search that has ended keeps its code.</summary>
    void Cancel();
}
