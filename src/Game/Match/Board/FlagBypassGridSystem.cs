using Fennow.Game.Match.Entities;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Board;

/// <inheritdoc cref="IFlagBypassGridSystem"/>
internal sealed class FlagBypassGridSystem : IFlagBypassGridSystem
{
    private readonly IEntityModule entityModule = GamePlayEngine.Module<IEntityModule>();
    private readonly Dictionary<EntityId, List<Func<EGridFlag>>> byPassFlags = [];

    public void AddGridBypassFlag(EntityId id, Func<EGridFlag> flags)
    {
        byPassFlags.TryAdd(id, []);
        byPassFlags[id].Add(flags);
    }

    public EGridFlag GetGridBypassFlag(EntityId id)
    {
        var bypass = entityModule.GetEntityMovementType(id) == EMovementType.FLY ? Grid.Blocking : EGridFlag.Empty;
        if (byPassFlags.TryGetValue(id, out var added))
        {
            foreach (var flags in added)
            {
                bypass |= flags();
            }
        }

        return bypass;
    }

    public void RemoveGridBypassFlag(EntityId id, Func<EGridFlag> flags)
    {
        var added = byPassFlags[id];
        added.Remove(flags);
        if (added.Count == 0)
        {
            byPassFlags.Remove(id);
        }
    }

    public void Clear() => byPassFlags.Clear();
}
