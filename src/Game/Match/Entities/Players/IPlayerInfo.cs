using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Entities.Players;

/// <summary>One of the two players of the match.</summary>
public interface IPlayerInfo
{
    BoardSideId BoardSide { get; }
}
