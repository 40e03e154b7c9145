using System.Collections;
using Fennow.Game.Content;
using Fennow.Game.Match;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Presentation.Sequences;

/// <summary>Starts copies of the configured sequences, and cuts the optional ones short when the player takes the camera.</summary>
public sealed class ScriptedSequenceModule(AssetPath configPath) : BaseGameplayModule(configPath), IScriptedSequenceModule
{
    private readonly List<BaseKillSequence> kills = [];
    private readonly List<BaseScriptedSequence> running = [];
    private Dictionary<Type, BaseScriptedSequence> sequencesByType = [];
    private Dictionary<SequenceId, BaseScriptedSequence> sequenceById = [];
    private bool ignoreOptionalEvents;

    public override string Id => nameof(IScriptedSequenceModule);

    public bool IsKilling
    {
        get
        {
            kills.RemoveAll(static kill => !kill.IsDying);
            return kills.Count > 0;
        }
    }

    public T Execute<T>()
        where T : BaseIntroSequence => Execute<T>(static _ => { });

    public T Execute<T>(Action<T> init)
        where T : BaseScriptedSequence => Start((T)sequencesByType[typeof(T)], init);

    public BaseScriptedSequence Execute(SequenceId id, EntityId caster, int[] tiles) =>
        Start(sequenceById[id], sequence => ((ISpellCastSequence)sequence).Init(caster, tiles));

    public void ToggleOptionalEvent(bool enable)
    {
        ignoreOptionalEvents = !enable;
        if (!enable)
        {
            running.FindAll(static sequence => sequence.IsOptional).ForEach(static sequence => sequence.Interupt());
        }
    }

    /// <summary>The sequences stop with the match's other tasks.</summary>
    public override void OnDisable()
    {
        base.OnDisable();
        ignoreOptionalEvents = false;
        running.Clear();
        kills.Clear();
    }

    protected override IEnumerator Initialize_Internal() => LoadConfig<ScriptedSequenceConfig>(config =>
    {
        sequencesByType = config.Sequences.ToDictionary(static entry => entry.Sequence.GetType(), static entry => entry.Sequence);
        sequenceById = config.Sequences.ToDictionary(static entry => entry.Id, static entry => entry.Sequence);
    });

    private T Start<T>(T template, Action<T> init)
        where T : BaseScriptedSequence
    {
        var sequence = (T)template.Copy();
        sequence.Completed += _ => running.Remove(sequence);
        init(sequence);
        if (sequence is BaseKillSequence kill)
        {
            kills.Add(kill);
        }

        running.Add(sequence);
        sequence.Execute(ignoreOptionalEvents);
        return sequence;
    }
}
