using System.Collections;
using Fennow.Engine.Tasks;
using Fennow.Game.Match.Entities.Players;
using Fennow.Game.Match.Entities.Stats;
using Fennow.Game.Match.Flow.Commands;
using Fennow.Game.Presentation.Sequences;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;
using Fennow.Protocol.Match.State;

namespace Fennow.Game.Match.Entities.Systems;

/// <summary>
/// The way out of the match. The speaker sends one command for each unit whose hit points run out and for each piece
/// that is used up; when it runs, on both clients, a unit plays its kill sequence and any other piece goes at once.
/// </summary>
public sealed class EntityDestroyedEntitySystem
{
    private readonly ICommandModule commandModule = GamePlayEngine.Module<ICommandModule>();
    private readonly IEntityModule entityModule = GamePlayEngine.Module<IEntityModule>();
    private readonly IPlayerModule playerModule = GamePlayEngine.Module<IPlayerModule>();
    private readonly IStatsModule statsModule = GamePlayEngine.Module<IStatsModule>();
    private readonly IScriptedSequenceModule sequenceModule = GamePlayEngine.Module<IScriptedSequenceModule>();

    /// <summary>The pieces for whose end this client has sent the command.</summary>
    private readonly HashSet<EntityId> reported = [];

    /// <summary>The pieces whose kill sequence runs.</summary>
    private readonly HashSet<EntityId> dying = [];

    /// <summary>Whether the room has let go of a piece that may still be seen here. It takes no more reports on it.</summary>
    public bool IsLeaving(EntityId id) => reported.Contains(id) || dying.Contains(id);

    /// <summary>Removes nothing itself; so on the client that is not the speaker it does nothing at all.</summary>
    public void DestroyEntity(EntityId id)
    {
        if (commandModule.IsSpeaker && entityModule.GetEntity(id).Exists && !IsLeaving(id))
        {
            reported.Add(id);
            commandModule.GetCommand<DestroyEntityEvent>().SendEvent(playerModule.LocalPlayerId, [id]);
        }
    }

    /// <summary>Runs the command. What is gone or dying already is passed over.</summary>
    public FrameTask HandleEntityDestroyed(IReadOnlyList<EntityId> deadEntities) => GamePlayEngine.CoroutineRunner(Destroy(deadEntities));

    internal void OnEnable()
    {
        reported.Clear();
        dying.Clear();
        entityModule.SpawnListener.ListenSpawn(EEntityType.Hero, WatchHitPoints);
        entityModule.SpawnListener.ListenSpawn(EEntityType.Hireling, WatchHitPoints);
        entityModule.SpawnListener.ListenDespawn((id, _) => dying.Remove(id));
    }

    /// <summary>What the room still lists now, it has not heard of.</summary>
    internal void OnResync() => reported.Clear();

    private void WatchHitPoints(EntityInfo unit) =>
        statsModule.RegisterStatModifiedEvent(entityModule.GetEntity(unit.id).StatsPackId, EStat.HitPoints, (value, _, _) =>
        {
            if (value == 0)
            {
                DestroyEntity(unit.id);
            }
        });

    private IEnumerator Destroy(IReadOnlyList<EntityId> ids)
    {
        // Several hirelings fall together, and none holds up the death of a hero.
        var deaths = entityModule.EntitySystem<IsDeadEntitySystem>();
        var waitsForHireling = entityModule.GetEntities(entity => entity.IsUnit && deaths.IsDead(entity.Id)) is [] or [{ Type: EEntityType.Hireling }];
        foreach (var id in ids)
        {
            var entity = entityModule.GetEntity(id);
            if (!entity.IsUnit)
            {
                entityModule.RemoveEntity(id);
            }
            else if (dying.Add(id))
            {
                var isHero = entity.Type == EEntityType.Hero;
                BaseKillSequence sequence = isHero
                    ? sequenceModule.Execute<KillHeroSequence>(death => death.Init(id))
                    : sequenceModule.Execute<KillMinionSequence>(death => death.Init(id));

                // Not the sequence alone: a player who pans cuts that short, and must not get ahead of the death.
                while ((isHero || waitsForHireling) && sequence.IsDying)
                {
                    yield return null;
                }
            }
        }
    }
}
