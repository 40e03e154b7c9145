using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Players;

namespace Fennow.Game.Match.Status;

/// <summary>What a player sees of the statuses.</summary>
public static class StatusSigns
{
    /// <summary>A unit's statuses that have a sign, without the secrets of the other side. One stands for all of its kind.</summary>
    public static IEnumerable<CompositeStatus> SignsOf(this IStatusModule statuses, Entity unit)
    {
        var isOwn = unit.OwnerId == GamePlayEngine.Module<IPlayerModule>().LocalPlayerId;
        return statuses.GetStatuses(unit.Id)
            .Where(status => status.Data.IconId.IsValid && (isOwn || !status.Data.ShowForLocalPlayerOnly))
            .DistinctBy(static status => status.Data.Id);
    }
}
