using System.Collections;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.Backend.Legal;

/// <summary>Who is told of the player's consent.</summary>
public sealed record LegalValidationPromptControllerInfo(Action ConfirmClickCallback) : IScreenControllerInfo;

/// <summary>Offers the terms of use and the privacy policy in the player's language, and stays until they are accepted.</summary>
public sealed class LegalValidationPromptController : ScreenController<LegalValidationPromptView>
{
    private bool isConfirmed;

    public override void OnReveal() => Platform.Interface.Focus.Reveal();

    protected override IEnumerator Initialize_Internal()
    {
        Screen.OnTermsOfUseClick += LegalPages.OpenTermsOfUse;
        Screen.OnPrivacyPolicyClick += LegalPages.OpenPrivacyPolicy;
        Screen.OnConfirmClick += Confirm;
        yield break;
    }

    private void Confirm()
    {
        if (!isConfirmed)
        {
            isConfirmed = true;
            (ControllerInfo as LegalValidationPromptControllerInfo)?.ConfirmClickCallback();
            CloseSelf();
        }
    }
}
