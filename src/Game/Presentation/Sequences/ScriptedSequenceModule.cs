/*
 * Loads one template per sequence class and indexes it by type and by id. Both kinds of lookup end
 * in Start, which copies the template, initialises the copy and runs it. Start also keeps the
 * state that the rest reads: the latest sequence, which ToggleOptionalEvent may interrupt, and the
 * running kills, from which IsKilling is answered.
 */
using System.Collections;
using Fennow.Game.Content;
using Fennow.Game.Match;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Presentation.Sequences;

/// <summary>Starts copies of the configured sequences, and cuts the latest short when it is optional and the player takes the camera.</summary>
public sealed class ScriptedSequenceModule(AssetPath configPath) : BaseGameplayModule(configPath), IScriptedSequenceModule
{
    private readonly List<BaseKillSequence> kills = [];
    private Dictionary<Type, BaseScriptedSequence> sequencesByType = [];
    private Dictionary<SequenceId, BaseScriptedSequence> sequenceById = [];
    private bool ignoreOptionalEvents;

    /// <summary>The one that was started last, until any of them ends.</summary>
    private BaseScriptedSequence? activeSequence;

    public override string Id => nameof(IScriptedSequenceModule);

    public bool IsKilling
    {
        get
        {
            // Finished kills are dropped only here, when somebody asks; of three with one no
            // longer dying, two remain and the answer is true.
            kills.RemoveAll(static kill => !kill.IsDying);
            return kills.Count > 0;
        }
    }

    public T Execute<T>()
        where T : BaseIntroSequence => Execute<T>(static _ => { });

    /// <summary>
    /// The key is the template's exact class, so asking for a base class, or for one that is not
    /// configured, throws.
    /// </summary>
    public T Execute<T>(Action<T> init)
        where T : BaseScriptedSequence => Start((T)sequencesByType[typeof(T)], init);

    public BaseScriptedSequence Execute(SequenceId id, EntityId caster, int[] tiles) =>
        Start(sequenceById[id], sequence => ((ISpellCastSequence)sequence).Init(caster, tiles));

    public void ToggleOptionalEvent(bool enable)
    {
        // Kept for sequences started later, which receive it in Start; only the latest running one
        // is interrupted now.
        ignoreOptionalEvents = !enable;
        if (!enable && activeSequence is { IsOptional: true } latest)
        {
            latest.Interupt();
        }
    }

    /// <summary>The sequences stop with the match's other tasks.</summary>
    public override void OnDisable()
    {
        base.OnDisable();
        ignoreOptionalEvents = false;
        activeSequence = null;
        kills.Clear();
    }

    protected override IEnumerator Initialize_Internal() => LoadConfig<ScriptedSequenceConfig>(config =>
    {
        // A second entry of the same class, or with the same id, makes ToDictionary throw.
        sequencesByType = config.Sequences.ToDictionary(static entry => entry.Sequence.GetType(), static entry => entry.Sequence);
        sequenceById = config.Sequences.ToDictionary(static entry => entry.Id, static entry => entry.Sequence);
    });

    private T Start<T>(T template, Action<T> init)
        where T : BaseScriptedSequence
    {
        // The handler and the data from init go onto the copy, so the template stays clean for the
        // next run.
        var sequence = (T)template.Copy();
        sequence.Completed += _ => activeSequence = null;
        init(sequence);
        if (sequence is BaseKillSequence kill)
        {
            kills.Add(kill);
        }

        sequence.Execute(ignoreOptionalEvents);
        activeSequence = sequence;
        return sequence;
    }
}
