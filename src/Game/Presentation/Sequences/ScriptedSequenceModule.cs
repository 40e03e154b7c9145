using System.Collections;
using Fennow.Game.Content;
using Fennow.Game.Match;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Presentation.Sequences;

/// <summary>Starts copies of the configured sequences, and cuts an optional one short when the player takes the camera.</summary>
public sealed class ScriptedSequenceModule(AssetPath configPath) : BaseGameplayModule(configPath), IScriptedSequenceModule
{
    private readonly List<BaseKillSequence> kills = [];
    private Dictionary<Type, BaseScriptedSequence> sequencesByType = [];
    private Dictionary<SequenceId, BaseScriptedSequence> sequenceById = [];
    private bool ignoreOptionalEvents;

    /// <summary>The one started last, until any ends.</summary>
    private BaseScriptedSequence? activeSequence;

    public override string Id => nameof(IScriptedSequenceModule);

    public bool IsKilling
    {
        get
        {
            kills.RemoveAll(static kill => !kill.IsDying);
            return kills.Count > 0;
        }
    }

    public T Execute<T>(params object[] args)
        where T : BaseScriptedSequence => (T)Start(sequencesByType[typeof(T)], args);

    public BaseScriptedSequence Execute(SequenceId id, params object[] args) => Start(sequenceById[id], args);

    public void ToggleOptionalEvent(bool enable)
    {
        ignoreOptionalEvents = !enable;
        if (!enable && activeSequence is { IsOptional: true })
        {
            activeSequence.Interupt();
        }
    }

    /// <summary>The sequences stop with the match's other tasks.</summary>
    public override void OnDisable()
    {
        base.OnDisable();
        (activeSequence, ignoreOptionalEvents) = (null, false);
        kills.Clear();
    }

    protected override IEnumerator Initialize_Internal() => LoadConfig<ScriptedSequenceConfig>(config =>
    {
        sequencesByType = config.Sequences.ToDictionary(static entry => entry.Sequence.GetType(), static entry => entry.Sequence);
        sequenceById = config.Sequences.ToDictionary(static entry => entry.Id, static entry => entry.Sequence);
    });

    private BaseScriptedSequence Start(BaseScriptedSequence template, object[] args)
    {
        var sequence = template.Copy();
        sequence.Completed += _ => activeSequence = null;
        sequence.Init(args);
        if (sequence is BaseKillSequence kill)
        {
            kills.Add(kill);
        }

        activeSequence = sequence;
        sequence.Execute(ignoreOptionalEvents);
        return sequence;
    }
}
