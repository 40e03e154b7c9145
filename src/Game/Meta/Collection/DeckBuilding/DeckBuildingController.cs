using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.Meta.Collection.DeckBuilding;

/// <summary>One of the three tabs. They all stay loaded while the player moves between them.</summary>
public abstract class DeckBuildingController : ScreenController
{
    /// <summary>Whether this is the tab on display.</summary>
    public bool IsActive { get; private set; }

    public sealed override void OnReveal() => SetActive(true);

    /// <summary>The bar tells a tab that it is left: the screen manager does not when it hides one at once.</summary>
    public virtual void SetActive(bool isActive) => IsActive = isActive;
}
