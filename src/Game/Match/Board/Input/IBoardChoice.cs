using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Board.Input;

/// <summary>What the player is being asked to pick on the board. It settles what a tap means where a figure hides a tile.</summary>
public interface IBoardChoice
{
    bool AcceptsTile(int tile);

    bool AcceptsUnit(EntityId unit);
}
