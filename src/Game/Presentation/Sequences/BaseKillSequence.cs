using System.Collections;
using Fennow.Engine.Tasks;
using Fennow.Engine.World;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match;
using Fennow.Game.Match.Status;
using Fennow.Game.Presentation.Pieces;
using Fennow.Game.Presentation.Sound;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Presentation.Sequences;

/// <summary>The death of a unit: it falls, its statuses have their last word, it is removed.</summary>
public abstract class BaseKillSequence : BaseScriptedSequence
{
    private FrameTask? death;

    public AnimId DeathAnim { get; init; } = new("Death");

    /// <summary>Also after the sequence itself was cut short: the death goes on.</summary>
    internal bool IsDying => IsRunning || death is { IsOver: false };

    protected EntityId EntityId { get; private set; }

    internal void Init(EntityId unit) => EntityId = unit;

    /// <summary>Starts the death as a task of its own, which no interruption stops.</summary>
    protected FrameTask StartDeath(IEnumerator procedure) => death = GamePlayEngine.CoroutineRunner(procedure);

    /// <summary>Gives the wait for a mark of the fall, by default its end; none for a unit that shows no figure.</summary>
    protected FrameTask? Fall(string until = FigureStateMachine.Done)
    {
        GamePlayEngine.Module<IAnimationModule>().PlayAnim(EntityId, DeathAnim);
        GamePlayEngine.Module<IStatusModule>().EntityFalls(EntityId);
        GameEngine.Module<ISfxModule>().RaiseEvent(VoEventId.death, EntityModule.GetEntity(EntityId).DefinitionId);
        return UntilMark(until);
    }

    /// <summary>Of its fall.</summary>
    protected FrameTask? UntilMark(string mark) =>
        GamePlayEngine.Module<IAnimationModule>().GetEntityAnimation(EntityId)?.WaitForAnimEvent(mark, EntityId, ignoreDeath: true);

    protected IEnumerator LetStatusesReact()
    {
        yield return GamePlayEngine.Module<IStatusModule>().OnEntityDeath(EntityId);
    }

    protected void RemoveEntity()
    {
        // A resynchronisation may have been quicker.
        if (EntityModule.GetEntity(EntityId).Exists)
        {
            EntityModule.RemoveEntity(EntityId);
        }
    }
}
