/*
 * Marks on the grid the tiles that one player's pieces guard, worked out anew from where the
 * pieces stand at each call.
 */
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.GuardZones;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Sample;

/// <summary>Lets each piece guard the square around it.</summary>
internal sealed class SampleGuardZones(SamplePieces pieces) : SampleModule<IGuardZoneModule>, IGuardZoneModule
{
    public void UpdateGuardZones(PlayerId owner)
    {
        if (owner == PlayerId.Gaia)
        {
            return;
        }

        var grid = GamePlayEngine.Module<IGridModule>();
        var flag = grid.GetTeamFlag(EGridFlag.Guard_Team0, EEntitySide.Ally, owner);
        // Cleared first, or tiles would stay guarded after a piece has moved away. Only the flag
        // of this owner's team is rebuilt.
        grid.RemoveAllFlagOccurence(flag);
        foreach (var guard in pieces.All.Where(piece => piece.Entity.OwnerId == owner && grid.IsOnBoard(piece.Id)))
        {
            // Tiles of the environment are left out, even within range.
            foreach (var tile in guard.TilesWithin(guard.GuardRange).Where(tile => !grid.TileHasFlag(tile, EGridFlag.Environment)))
            {
                grid.AddFlag(tile, flag);
            }
        }
    }
}
