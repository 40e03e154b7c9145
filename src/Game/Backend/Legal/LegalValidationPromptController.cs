using System.Collections;
using Fennow.Engine;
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
        Screen.OnTermsOfUseClick += () => OpenUrl(Screen.TermsOfUseUrl);
        Screen.OnPrivacyPolicyClick += () => OpenUrl(Screen.PrivacyPolicyUrl);
        Screen.OnConfirmClick += Confirm;
        yield break;
    }

    private void OpenUrl(string format)
    {
        if (format.Length > 0)
        {
            UrlOpener.Open(Platform, string.Format(format, Platform.Texts.Language.ToLowerInvariant()));
        }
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
