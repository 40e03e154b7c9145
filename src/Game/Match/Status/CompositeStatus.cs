using System.Collections;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match.Protocol.Properties;
using Fennow.Game.Match.Status.Effects;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match.State;

namespace Fennow.Game.Match.Status;

/// <summary>
/// One status on one entity. It counts stacks and turns; its effects do the work. The <see cref="StatusModule"/> makes
/// and ends it.
/// </summary>
public sealed class CompositeStatus
{
    private readonly Action<CompositeStatus, int> modifyStack;
    private bool isApplied;
    private bool isOver;

    /// <param name="modifyStack">The module changes and reports the stack, or removes a status that has none left.</param>
    internal CompositeStatus(StatusDefinition definition, StatusId id, StatusInfoToAdd request, int createTurn, Action<CompositeStatus, int> modifyStack)
    {
        this.modifyStack = modifyStack;
        (Definition, Id, Owner, Source) = (definition, id, request.Target, request.Source);
        (Stack, Duration, CreateTurn) = (Data.StartingStack, Data.Duration, createTurn);
        Effects = [.. definition.StatusEffectsData.Select(effect => effect.CreateEffect(this))];
    }

    public event Action? OnStackChanged;

    public event Action<int>? OnDurationModified;

    public StatusId Id { get; }

    public StatusDefinition Definition { get; }

    public StatusData Data => Definition.StatusData;

    public EntityId Owner { get; }

    public EntityId Source { get; }

    public int Stack { get; private set; }

    /// <summary>In turns of both players, from <see cref="CreateTurn"/> on.</summary>
    public int Duration { get; private set; }

    public int CreateTurn { get; private set; }

    /// <summary>The turn with whose start it goes, if it has a duration.</summary>
    public int EndTurn => CreateTurn + Duration;

    internal BaseStatusEffect[] Effects { get; }

    public bool HasRestriction(EStatusRestriction restriction)
    {
        foreach (var effect in Effects)
        {
            if (effect.HasRestriction(restriction))
            {
                return true;
            }
        }

        return false;
    }

    public override string ToString() => $"baseStatusId = statusId: {Id}, entitySource: {Source}, entityOwner: {Owner}, StatusData: {Data}";

    internal bool IsExpiredAt(int turnNumber) => Data.HasDuration && EndTurn <= turnNumber;

    internal void ConsumeStack() => ModifyStack(-1);

    internal void ModifyStack(int count)
    {
        // An effect may still be answering an event when its status has gone.
        if (!isOver)
        {
            modifyStack(this, count);
        }
    }

    /// <summary>Makes it last longer or shorter. One that runs out thereby loses a stack, and its next one begins.</summary>
    internal void ModifyDuration(int turns)
    {
        if (!Data.HasDuration)
        {
            return;
        }

        Duration += turns;
        var runsOut = Duration < 1;
        if (runsOut)
        {
            Duration = Data.Duration;
        }

        OnDurationModified?.Invoke(Duration);
        ModifyStack(runsOut ? -1 : 0);
    }

    /// <summary>Each effect in its turn, for as long as the status has a stack left.</summary>
    internal IEnumerator OnOwnerActivation() => AskInTurn(static effect => effect.OnOwnerActivation());

    /// <inheritdoc cref="OnOwnerActivation"/>
    internal IEnumerator OnOwnerPostActivation() => AskInTurn(static effect => effect.OnOwnerPostActivation());

    internal void SetStack(int stack)
    {
        Stack = stack;
        if (isApplied)
        {
            Tell(static effect => effect.OnStackChange());
        }

        OnStackChanged?.Invoke();
    }

    internal StatusInfo ToRecord() =>
        new() { definitionId = Data.Id, duration = (byte)Duration, stack = (byte)Stack, createTurn = (byte)CreateTurn };

    /// <summary>Takes the room's numbers; true when they were others.</summary>
    internal bool TakeOver(StatusInfo record)
    {
        if (((byte)Stack, (byte)Duration, (byte)CreateTurn) == (record.stack, record.duration, record.createTurn))
        {
            return false;
        }

        (Duration, CreateTurn) = (record.duration, record.createTurn);
        SetStack(record.stack);
        return true;
    }

    /// <summary>Nothing begins when the news of the status has already cost it its place.</summary>
    internal void OnApply()
    {
        if (!isOver)
        {
            isApplied = true;
            Tell(static effect => effect.OnApply());
        }
    }

    /// <summary>The status goes while the match goes on.</summary>
    internal void OnRemove()
    {
        isOver = true;
        if (isApplied)
        {
            Tell(static effect => effect.OnRemove());
        }
    }

    /// <summary>The match is over, and with it all that the status has changed.</summary>
    internal void OnMatchEnd() => Tell(static effect => effect.OnMatchEnd());

    /// <summary>Tells each effect in its order. One that fails is logged and holds up no other.</summary>
    internal void Tell<T>(Action<BaseStatusEffect, T> handler, T argument)
    {
        foreach (var effect in Effects)
        {
            try
            {
                handler(effect, argument);
            }
            catch (Exception error)
            {
                LogFailure(effect, error);
            }
        }
    }

    /// <summary>The answer of one effect; none from one that fails.</summary>
    internal IEnumerator? Ask(BaseStatusEffect effect, Func<BaseStatusEffect, IEnumerator?> handler)
    {
        try
        {
            return handler(effect);
        }
        catch (Exception error)
        {
            LogFailure(effect, error);
            return null;
        }
    }

    private IEnumerator AskInTurn(Func<BaseStatusEffect, IEnumerator?> handler)
    {
        foreach (var effect in Effects)
        {
            if (Stack > 0 && Ask(effect, handler) is { } answer)
            {
                yield return answer;
            }
        }
    }

    private void LogFailure(BaseStatusEffect effect, Exception error) =>
        GameEngine.Platform.Log.Exception(error, $"{effect.GetType().Name} of {Owner.Def()} failed: {error.Message}\n{this}");

    private void Tell(Action<BaseStatusEffect> handler) => Tell(static (effect, handler) => handler(effect), handler);
}
