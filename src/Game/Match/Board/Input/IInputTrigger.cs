using System.Numerics;
using Fennow.Engine.UI;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Board.Input;

/// <summary>Something in the world that takes taps and drags, as the input module sees it.</summary>
public interface IInputTrigger
{
    ETriggerGroup Group { get; }

    InputTriggerId Id { get; }

    /// <summary>As if the pointer had done it at that point of the world.</summary>
    /// <returns>Whether anything listens to it.</returns>
    bool ExecuteEvent(PointerEventKind kind, Vector3 worldPoint);

    /// <summary>While it is off, the pointer reaches what lies behind it.</summary>
    void SetEnable(bool enable);

    /// <summary>Replaces those that it was given before.</summary>
    void SetEnableTriggerTypes(IEnumerable<TriggerCallback> triggerCallbacks);
}
