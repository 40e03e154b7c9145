using System.Collections;
using Fennow.Game.Core.Modules;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.UI.Framework.Reading;

/// <summary>The terms of a title and of its text.</summary>
public sealed record SettingsPrivacyPolicyPromptControllerInfo(string TitleLocId, string TextLocId) : IScreenControllerInfo;

/// <summary>Shows any long text: the privacy policy, but also the terms of use, the rules of fair play and the credits.</summary>
public sealed class SettingsPrivacyPolicyPromptController : ScreenController<SettingsPrivacyPolicyPromptView>
{
    /// <param name="group">Of the texts "titleGeneral" and "txtGeneral", such as "General/Credits/".</param>
    public static void Show(string group) => GameEngine.Module<IUIModule>().ShowView(
        EScreen.SettingsPrivacyPolicyPrompt, EViewLayer.Prompt, new SettingsPrivacyPolicyPromptControllerInfo($"{group}titleGeneral", $"{group}txtGeneral"));

    public override void OnReveal() => GreyOutTopBar();

    protected override IEnumerator Initialize_Internal()
    {
        if (ControllerInfo is SettingsPrivacyPolicyPromptControllerInfo info)
        {
            Screen.SetTexts(info.TitleLocId, info.TextLocId);
        }
        else
        {
            Platform.Log.Warning("SettingsPrivacyPolicyPromptController: controller info should not be null.");
        }

        yield break;
    }

    protected override void OnBack() => CloseSelf();
}
