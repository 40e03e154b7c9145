using Fennow.Game.Match.Entities.Stats;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Entities.Systems;

/// <summary>Tells whether a piece has hit points left. What never had any counts as dead, and so does what is gone.</summary>
public sealed class IsDeadEntitySystem
{
    private readonly IEntityModule entityModule = GamePlayEngine.Module<IEntityModule>();
    private readonly IStatsModule statsModule = GamePlayEngine.Module<IStatsModule>();

    public bool IsDead(EntityId id) => statsModule.GetStatsPack(entityModule.GetEntity(id).StatsPackId)?.Find(EStat.HitPoints) is not { Value: > 0 };
}
