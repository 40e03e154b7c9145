using Fennow.Engine.Objects;
using Fennow.Game.UI.Framework.Views;
using Fennow.Game.UI.Framework.Widgets;

namespace Fennow.Game.Meta.Social.Profile;

/// <summary>A field for the player's name, and the button that takes it.</summary>
public sealed class UsernameSelectionPromptView : ScreenView
{
    public event Action? ConfirmButtonClicked;

    public required TextInputField InputField { get; set; }

    public required SceneObject ConfirmButton { get; set; }

    public string Username => InputField.Value;

    public void ToggleConfirmButton(bool visible) => ConfirmButton.SetActive(visible);

    /// <summary>Stays until the name is changed.</summary>
    public void ShowErrorMessage(string error) => InputField.ShowError(error);

    public void OnNameChanged() => InputField.HideError();

    public void OnConfirmButtonClick() => ConfirmButtonClicked?.Invoke();
}
