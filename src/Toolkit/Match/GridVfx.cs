using Fennow.Engine.Animation;
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Protocol.Identifiers;

namespace Fennow.Toolkit.Match;

/// <summary>An animated effect on a tile that can be pressed; content calls its operations.</summary>
public sealed class GridVfx : Component, IPointerClick
{
    public event Action? OnVfxPressed;

    public List<Animator> VfxAnimators { get; set; } = [];

    public void PlayPressed() => Fire("Pressed");

    public void PlayBuddyTransform() => Fire("BuddyTransform");

    public void PlayRemoved() => Fire("Removed");

    public void PlayBreak() => Fire("Break");

    public void SetShape(GridShapeId shapeId) => Fire(shapeId.Name ?? "");

    public void OnPointerClick(PointerEvent pointer) => OnVfxPressed?.Invoke();

    private void Fire(string trigger) => VfxAnimators.ForEach(animator => animator.SetTrigger(trigger));
}
