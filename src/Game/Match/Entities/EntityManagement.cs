using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Entities;

/// <summary>The records of the match's pieces in the room's order, and the instance of each.</summary>
internal sealed class EntityManagement
{
    private readonly OrderedDictionary<EntityId, Entity> records = [];
    private readonly Dictionary<EntityId, EntityInstance> instances = [];

    public IReadOnlyList<Entity> All => records.Values;

    public bool Contains(EntityId id) => records.ContainsKey(id);

    public Entity GetEntity(EntityId id) => records.TryGetValue(id, out var entity) ? entity : Entity.None;

    public EntityInstance? GetInstance(EntityId id) => instances.GetValueOrDefault(id);

    public List<Entity> GetEntities(EntityFilter filter) => [.. records.Values.Where(entity => filter(entity))];

    public void Add(Entity entity, EntityInstance instance)
    {
        records.Add(entity.Id, entity);
        instances.Add(entity.Id, instance);
    }

    /// <summary>Writes a changed copy back; that of <see cref="Entity.None"/> is ignored.</summary>
    public void UpdateEntity(Entity entity)
    {
        if (entity.Exists)
        {
            records[entity.Id] = entity;
        }
    }

    public void RemoveEntity(EntityId id)
    {
        records.Remove(id);
        if (instances.Remove(id, out var instance))
        {
            GamePlayEngine.CoroutineRunner(instance.Leave());
        }
    }

    /// <summary>Brings the records into this order; one that it does not name comes first.</summary>
    public void SortAs(IEnumerable<EntityId> order)
    {
        foreach (var id in order)
        {
            if (records.Remove(id, out var entity))
            {
                records.Add(id, entity);
            }
        }
    }

    public void Clear()
    {
        foreach (var instance in instances.Values)
        {
            instance.Dispose();
        }

        instances.Clear();
        records.Clear();
    }
}
