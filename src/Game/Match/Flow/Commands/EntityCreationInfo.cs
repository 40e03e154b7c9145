using Fennow.Game.Match.Board;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Flow.Commands;

/// <summary>A piece that is to come onto the board. It will belong to the owner of the command.</summary>
/// <param name="tile">Its origin.</param>
public readonly record struct EntityCreationInfo(
    EntityId entityId,
    EntityDefinitionId entityDefinitionId,
    int tile,
    EBoardOrientation orientation = EBoardOrientation.UP,
    int turnCreated = 0,
    bool visibleToOpponent = false,
    int level = 0);
