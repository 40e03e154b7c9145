using Fennow.Game.Core.Modules;
using Fennow.Game.Definitions;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Flow.Clock;
using Fennow.Game.Match.Protocol;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match.State;

namespace Fennow.Game.Match.Status;

/// <summary>Gives every piece the statuses that the room holds for it. It reports nothing, and no status answers it.</summary>
internal sealed class StatusResync(StatusModule module, StatusTable table)
{
    private readonly IDatabasesModule databases = GameEngine.Module<IDatabasesModule>();
    private readonly IClockModule clock = GamePlayEngine.Module<IClockModule>();

    public void Run()
    {
        var properties = GamePlayEngine.Module<IGameplayProtocolModule>().Properties;
        foreach (var entity in GamePlayEngine.Module<IEntityModule>().GetEntities(_ => true))
        {
            if ((properties.GetStatusProperty(entity.Id) ?? GetUnreportedStatuses(entity)) is { } records)
            {
                TakeOver(entity.Id, records);
            }
        }
    }

    /// <summary>Before the first turn it is no fault: the other client may have been the first to tell of what the heroes bring along.</summary>
    private void WarnOfCorrection(string correction)
    {
        if (clock.BegunTurn >= 0)
        {
            GameEngine.Platform.Log.Warning($"<b><color=red>THIS SHOULD NOT HAPPEN</color></b>\n{correction}\n");
        }
    }

    /// <summary>
    /// What stays on a piece of which the room has no list: what it brought along. Anything else came while the connection was
    /// down; but before the first turn its report may still be on its way.
    /// </summary>
    private StatusInfo[]? GetUnreportedStatuses(Entity entity)
    {
        var innate = (entity.Definition as CharacterDefinition)?.GetStatusOnSpawn(entity.Level) ?? [];
        return clock.BegunTurn < 0 ? null : [.. table.Of(entity.Id).Where(status => innate.Contains(status.Data.Id)).Select(status => status.ToRecord())];
    }

    /// <summary>Afterwards the owner has the room's statuses in the room's order, on which the rounding of a hit depends.</summary>
    private void TakeOver(EntityId owner, StatusInfo[] roomRecords)
    {
        var records = Array.FindAll(roomRecords, record => record is { stack: > 0 } && databases.Status.Contains(record.definitionId));
        var paired = new CompositeStatus?[records.Length];
        for (var i = 0; i < records.Length; i++)
        {
            paired[i] = Array.Find(table.Of(owner), status => status.Data.Id == records[i].definitionId && !paired.Contains(status));
        }

        foreach (var status in table.Of(owner).Except(paired).OfType<CompositeStatus>().Reverse())
        {
            WarnOfCorrection($"Removing a status {status.Id} not found in Photon!");
            module.Remove(status);
        }

        table.Reorder(owner, [.. records.Select((record, i) => TakeOver(owner, record, paired[i]))]);
    }

    private CompositeStatus TakeOver(EntityId owner, StatusInfo record, CompositeStatus? status)
    {
        var definition = databases.Status[record.definitionId];
        if (status is null)
        {
            WarnOfCorrection($"Adding a status {definition.StatusData.Id} found in Photon but not found locally!");
            status = module.Create(definition, new StatusInfoToAdd(owner, owner, record.definitionId));
            status.TakeOver(record);
            module.Add(status);
        }
        else if (status.TakeOver(record))
        {
            WarnOfCorrection($"Correcting the stack or the turns of a status {definition.StatusData.Id}.");
        }

        return status;
    }
}
