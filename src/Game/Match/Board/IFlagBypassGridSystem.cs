using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Board;

/// <summary>Knows which flags of a tile do not hold up a piece.</summary>
public interface IFlagBypassGridSystem
{
    /// <param name="flags">Is asked each time, so its answer may change with the time of day.</param>
    void AddGridBypassFlag(EntityId id, Func<EGridFlag> flags);

    /// <summary>All that was added for the piece; for a flyer also units and obstacles.</summary>
    EGridFlag GetGridBypassFlag(EntityId id);

    /// <summary>Fails for a piece that has nothing added.</summary>
    void RemoveGridBypassFlag(EntityId id, Func<EGridFlag> flags);
}
