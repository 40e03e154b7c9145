/*
 * Ties an object's collider to the input module from creation to destruction. In between,
 * SetEnable switches it together with its parts, and SetEnableTriggerTypes swaps its listeners.
 * ExecuteEvent sends the object an event from code, as the tile cursor does for Enter.
 */
using System.Numerics;
using Fennow.Engine.UI;
using Fennow.Engine.World;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Board.Input;

/// <summary>Hands the taps and drags on its object's collider to the input module, which switches it by the mode.</summary>
public sealed class InputTrigger : PointerTrigger, IInputTrigger
{
    private readonly List<PointerTriggerEntry> listeners = [];
    private IInternalInputModule? inputModule;

    public ETriggerGroup Group { get; set; }

    public InputTriggerId Id => field ??= new InputTriggerId(Object.InstanceId);

    public bool ExecuteEvent(PointerEventKind kind, Vector3 worldPoint) => Platform.Interface.Pointer.Send(Object, kind, worldPoint);

    public void SetEnable(bool enable)
    {
        IsEnabled = enable;
        Get<Collider>()?.IsEnabled = enable;
        List<InputCollider> parts = [];
        // Inactive parts are switched too, so one that is shown later already has the right state.
        Object.GetAll(parts, includeInactive: true);
        parts.ForEach(part => part.SetEnable(enable));
    }

    public void SetEnableTriggerTypes(IEnumerable<TriggerCallback> triggerCallbacks)
    {
        // The entries that Add returned are kept because Remove needs them; an empty set leaves no
        // listeners.
        listeners.ForEach(Remove);
        listeners.Clear();
        listeners.AddRange(triggerCallbacks.Select(callback => Add(callback.Type, callback.Callback)));
    }

    protected override void OnCreated()
    {
        inputModule = (IInternalInputModule)GamePlayEngine.Module<IInputModule>();
        // Must come before Register, or it would undo whatever that switches on.
        SetEnable(false);
        inputModule.Register(this);
    }

    protected override void OnDestroyed()
    {
        inputModule?.Unregister(this);
        inputModule = null;
        SetEnableTriggerTypes([]);
    }
}
