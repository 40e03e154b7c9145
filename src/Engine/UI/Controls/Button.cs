namespace Fennow.Engine.UI;

/// <summary>Does something when it is clicked, or chosen with the keyboard.</summary>
public class Button : Control, IPointerClick, ISubmitted
{
    public event Action? Click;

    /// <summary>It was clicked while it cannot be used: the place to say why.</summary>
    public event Action? Refused;

    public virtual void OnPointerClick(PointerEvent pointer) => Press();

    public virtual void OnSubmitted() => Platform.Interface.Pointer.Click(Object);

    /// <summary>Raises the click as the pointer would.</summary>
    protected void Press() => (IsInteractable() ? Click : Refused)?.Invoke();
}
