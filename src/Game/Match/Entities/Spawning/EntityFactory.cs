using Fennow.Game.Match.Board;
using Fennow.Game.Match.Entities.Stats;
using Fennow.Game.Match.Flow.Clock;
using Fennow.Game.Match.Status;
using Fennow.Protocol.Match.State;

namespace Fennow.Game.Match.Entities.Spawning;

/// <summary>Makes what the rules know of a new piece: its record, its stats and the statuses that it brings along.</summary>
internal sealed class EntityFactory
{
    private readonly IClockModule clockModule = GamePlayEngine.Module<IClockModule>();
    private readonly IGridModule gridModule = GamePlayEngine.Module<IGridModule>();
    private readonly IStatsModule statsModule = GamePlayEngine.Module<IStatsModule>();
    private readonly IStatusModule statusModule = GamePlayEngine.Module<IStatusModule>();

    public Entity CreateEntity(EntityInfo info, EntityDefinition definition) =>
        new(info.id, info.definitionId, definition, info.owner, gridModule.GetTeamFlag(definition.BaseGridFlags, EEntitySide.Ally, info.owner))
        {
            StatsPackId = statsModule.CreateStatsPack(definition.GetStatsPackId(clockModule.EffectiveState, info.level)),
            Level = info.level,
        };

    /// <summary>For a piece that stands on the board, where the effects of its statuses look for it.</summary>
    public void ApplyOnSpawnEffect(Entity entity)
    {
        foreach (var status in (entity.Definition as CharacterDefinition)?.GetStatusOnSpawn(entity.Level) ?? [])
        {
            if (!statusModule.HasStatus(entity.Id, status))
            {
                statusModule.AddStatus(new StatusInfoToAdd(entity.Id, entity.Id, status));
            }
        }
    }
}
