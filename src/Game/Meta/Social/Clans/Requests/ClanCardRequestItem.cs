using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Meta.Collection.Widgets;

namespace Fennow.Game.Meta.Social.Clans.Requests;

/// <summary>A spell or a hireling that the player can ask for.</summary>
public sealed class ClanCardRequestItem : Component
{
    public event Action? Selected;

    public required CardWidget Card { get; set; }

    public required SceneObject SelectedView { get; set; }

    public required CanvasGroup Dimmer { get; set; }

    /// <summary>Of the others once one is selected.</summary>
    public float UnselectedAlpha { get; set; }

    public void SetSelectedState(bool isSelected)
    {
        SelectedView.SetActive(isSelected);
        Dimmer.Alpha = isSelected ? 1 : UnselectedAlpha;
    }

    public void OnSelect() => Selected?.Invoke();
}
