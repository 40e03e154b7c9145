using Fennow.Game.Match.Board;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Stats;
using Fennow.Game.Match.Protocol;
using Fennow.Game.Match.Protocol.Properties;
using Fennow.Game.Match.Status;
using Fennow.Protocol.Match.State;

namespace Fennow.Game.Match.Flow.Resync;

/// <summary>Holds the pieces of this game against those of the room: where they stand, their hit points and their statuses.</summary>
internal sealed class BoardComparison
{
    private readonly IEntityModule entityModule = GamePlayEngine.Module<IEntityModule>();
    private readonly IGridModule gridModule = GamePlayEngine.Module<IGridModule>();
    private readonly IStatsModule statsModule = GamePlayEngine.Module<IStatsModule>();
    private readonly IStatusModule statusModule = GamePlayEngine.Module<IStatusModule>();
    private readonly IPhotonProperties room = GamePlayEngine.Module<IGameplayProtocolModule>().Properties;

    public bool IsThatOfRoom() =>
        room.GetEntityInfos() is not { } listed || (listed.Count == entityModule.Entities.Count && listed.TrueForAll(IsSame));

    private bool IsSame(EntityInfo record)
    {
        var piece = entityModule.GetEntity(record.id);
        return piece.DefinitionId == record.definitionId
            && gridModule.GetEntityTile(piece.Id) == record.tile
            && (!piece.IsUnit || HasHitPoints(piece, record.health))
            && (room.GetStatusProperty(piece.Id) is not { } statuses || HasStatuses(piece, statuses));
    }

    /// <summary>The room has more for a unit that was never hit than any can have.</summary>
    private bool HasHitPoints(Entity unit, int reported) =>
        statsModule.GetStatInfo(unit.StatsPackId, EStat.HitPoints) is var hitPoints && hitPoints.Value == Math.Clamp(reported, 0, hitPoints.Max);

    private bool HasStatuses(Entity piece, StatusInfo[] reported) =>
        statusModule.GetStatuses(piece.Id).Select(static status => (status.Data.Id, status.Stack))
            .SequenceEqual(reported.Where(static status => status.stack > 0).Select(static status => (status.definitionId, (int)status.stack)));
}
