using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Entities.Players;

/// <summary>Knows the two players of the match.</summary>
public interface IPlayerModule : IBaseGameplayModule
{
    PlayerId LocalPlayerId { get; }

    PlayerId RemotePlayerId { get; }

    /// <summary>The one with the smaller number, so the same on both clients. Its side is team 0.</summary>
    PlayerId MasterPlayerId { get; }

    PlayerId OpponentId(PlayerId player);

    /// <summary>Whether the local player starts on the right, and so sees the board turned by half a turn.</summary>
    bool IsFlippedBoard();
}
