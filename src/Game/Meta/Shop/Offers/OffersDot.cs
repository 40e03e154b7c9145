using Fennow.Engine.Objects;

namespace Fennow.Game.Meta.Shop.Offers;

/// <summary>One of the dots below the carousel; a click on it shows its offer.</summary>
public sealed class OffersDot : Component
{
    public Action? Clicked { get; set; }

    public required SceneObject BtnOn { get; set; }

    public void SetToggle(bool isActive) => BtnOn.SetActive(isActive);

    public void OnButtonClick() => Clicked?.Invoke();
}
