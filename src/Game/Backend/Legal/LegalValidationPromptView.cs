using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.Backend.Legal;

/// <summary>Two links and the button that accepts what they lead to.</summary>
public sealed class LegalValidationPromptView : ScreenView
{
    public event Action? OnPrivacyPolicyClick;

    public event Action? OnTermsOfUseClick;

    public event Action? OnConfirmClick;

    public void OnPrivacyPolicyButtonClick() => OnPrivacyPolicyClick?.Invoke();

    public void OnTermsOfUseButtonClick() => OnTermsOfUseClick?.Invoke();

    public void OnConfirmButtonClick() => OnConfirmClick?.Invoke();
}
