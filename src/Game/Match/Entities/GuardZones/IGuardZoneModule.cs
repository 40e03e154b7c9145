using Fennow.Engine.Tasks;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Entities.GuardZones;

/// <summary>Marks on the board the tiles that each side's units watch, and lets the guards react to who enters them.</summary>
public interface IGuardZoneModule : IBaseGameplayModule
{
    /// <summary>Tells the unit that enters an enemy's zone.</summary>
    event Action<EntityId>? GuardEnter;

    /// <summary>The tiles that a side guards.</summary>
    int[] GetDisplayedGuardZone(PlayerId owner);

    bool IsTileEnemyGuardZone(EntityId id, int tile);

    /// <summary>Each enemy that guards the tile reacts, one after the other.</summary>
    FrameTask OnTileEnter(EntityId id, int tile);

    /// <summary>Writes the guard flags of one side anew.</summary>
    void UpdateGuardZones(PlayerId owner);

    /// <summary>Those of both sides, when many ranges may have changed.</summary>
    void UpdateGuardZones();
}
