/*
 * Derives the players from the chosen side: the local one is player 1 on the left and player 2
 * otherwise, so a change of BoardSide swaps local and remote, while the master stays player 1.
 */
using Fennow.Game.Match.Entities.Players;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Sample;

/// <summary>Two players; the local one may take either side.</summary>
internal sealed class SamplePlayers : SampleModule<IPlayerModule>, IPlayerModule, IPlayerInfo
{
    public BoardSideId BoardSide { get; set; } = BoardSideId.Left;

    public PlayerId LocalPlayerId => new(IsFlippedBoard() ? 2 : 1);

    public PlayerId RemotePlayerId => new(IsFlippedBoard() ? 1 : 2);

    public PlayerId MasterPlayerId => new(1);

    public PlayerId OpponentId(PlayerId player) => player == LocalPlayerId ? RemotePlayerId : LocalPlayerId;

    public bool IsFlippedBoard() => BoardSide != BoardSideId.Left;
}
