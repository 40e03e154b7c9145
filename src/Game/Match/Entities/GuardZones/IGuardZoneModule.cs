using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Entities.GuardZones;

/// <summary>Marks on the board the tiles that each side's units watch.</summary>
public interface IGuardZoneModule : IBaseGameplayModule
{
    /// <summary>Writes the guard flags of one side anew.</summary>
    void UpdateGuardZones(PlayerId owner);
}
