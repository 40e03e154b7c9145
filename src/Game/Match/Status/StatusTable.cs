using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Status;

/// <summary>
/// The live statuses of a match, the oldest first. A change makes new lists, so whoever goes through one is not
/// disturbed by the statuses that come and go meanwhile.
/// </summary>
internal sealed class StatusTable
{
    private readonly Dictionary<EntityId, CompositeStatus[]> entityStatuses = [];

    public CompositeStatus[] All { get; private set; } = [];

    public CompositeStatus[] Of(EntityId owner) => entityStatuses.GetValueOrDefault(owner, []);

    public CompositeStatus? Find(EntityId owner, StatusDataId statusId) =>
        Find(owner, statusId, static (status, statusId) => status.Data.Id == statusId);

    public CompositeStatus? Find(EntityId owner, StatusGroupId groupId) =>
        Find(owner, groupId, static (status, groupId) => status.Data.StatusGroupId == groupId);

    public CompositeStatus? Find(EntityId owner, EStatusRestriction restriction) =>
        Find(owner, restriction, static (status, restriction) => status.HasRestriction(restriction));

    public void Add(CompositeStatus status)
    {
        All = [.. All, status];
        entityStatuses[status.Owner] = [.. Of(status.Owner), status];
    }

    /// <summary>False for one that has gone already.</summary>
    public bool Remove(CompositeStatus status)
    {
        if (!All.Contains(status))
        {
            return false;
        }

        All = Array.FindAll(All, other => other != status);
        entityStatuses[status.Owner] = Array.FindAll(Of(status.Owner), other => other != status);
        return true;
    }

    /// <param name="statuses">Those that the owner has.</param>
    public void Reorder(EntityId owner, IEnumerable<CompositeStatus> statuses) => entityStatuses[owner] = [.. statuses];

    public void Clear()
    {
        All = [];
        entityStatuses.Clear();
    }

    // The bot asks thousands of times, so a question allocates nothing.
    private CompositeStatus? Find<T>(EntityId owner, T wanted, Func<CompositeStatus, T, bool> fits)
    {
        foreach (var status in Of(owner))
        {
            if (fits(status, wanted))
            {
                return status;
            }
        }

        return null;
    }
}
