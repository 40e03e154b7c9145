using System.Collections;
using System.Text.Json.Serialization;
using Fennow.Engine.Tasks;
using Fennow.Game.Match;

namespace Fennow.Game.Presentation.Sequences;

/// <summary>How a sequence ended.</summary>
public enum ESequenceComplete
{
    Completed = 0,
    Interupted = 1,
}

/// <summary>A short piece of choreography. It runs once; yield it to wait until it is over, however it ends.</summary>
// Not built yet: the sequences of the camera, the introductions and the portal ending.
[JsonDerivedType(typeof(KillHeroSequence), nameof(KillHeroSequence))]
[JsonDerivedType(typeof(KillMinionSequence), nameof(KillMinionSequence))]
public abstract class BaseScriptedSequence : IEnumerator
{
    private FrameTask? run;

    /// <summary>Raised once.</summary>
    public event Action<ESequenceComplete>? Completed;

    /// <summary>As configured: whether it only leads the camera, which the player may take over.</summary>
    public bool Optional { get; init; }

    object? IEnumerator.Current => null;

    /// <summary>Whether this run may be skipped or cut short.</summary>
    internal virtual bool IsOptional => Optional;

    private protected bool IsRunning => run is { IsOver: false };

    public void Interupt()
    {
        if (run is { IsOver: false })
        {
            GamePlayEngine.CoroutineStopper(run);
            Interupt_Internal();
            Completed?.Invoke(ESequenceComplete.Interupted);
        }
    }

    bool IEnumerator.MoveNext() => IsRunning;

    void IEnumerator.Reset()
    {
    }

    internal BaseScriptedSequence Copy() => (BaseScriptedSequence)MemberwiseClone();

    internal abstract void Init(object[] args);

    internal void Execute(bool ignoreOptionalEvents) => run = GamePlayEngine.CoroutineRunner(ExecuteSequence(ignoreOptionalEvents));

    /// <summary>The whole choreography.</summary>
    protected abstract IEnumerator ExecuteWithOptional();

    /// <summary>What is left of an optional sequence while the player has the camera.</summary>
    protected virtual IEnumerator ExecuteNonOptional()
    {
        yield break;
    }

    /// <summary>Clears away what it has spawned.</summary>
    protected virtual void Interupt_Internal()
    {
    }

    private IEnumerator ExecuteSequence(bool ignoreOptionalEvents)
    {
        yield return ignoreOptionalEvents && IsOptional ? ExecuteNonOptional() : ExecuteWithOptional();
        Completed?.Invoke(ESequenceComplete.Completed);
    }
}
