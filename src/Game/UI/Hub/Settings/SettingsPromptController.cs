/*
 * Connects the settings prompt to the modules behind it. Initialize_Internal first shows the
 * stored values, then attaches the handlers that write each switch back to its module. Sign-in
 * runs as a task of its own and ends by showing both providers anew, while OnBack saves the
 * settings before closing.
 */
using System.Collections;
using System.Globalization;
using Fennow.Game.Backend.Account;
using Fennow.Game.Backend.Legal;
using Fennow.Game.Backend.SignIn;
using Fennow.Game.Core.Lifecycle;
using Fennow.Game.Core.Modules;
using Fennow.Game.Services.Analytics;
using Fennow.Game.Services.Analytics.Events;
using Fennow.Game.Services.Notifications;
using Fennow.Game.Services.Settings;
using Fennow.Game.Services.Support;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Processing;
using Fennow.Game.UI.Framework.Reading;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.UI.Hub.Settings;

/// <summary>The player's control panel. What is switched holds at once, and is saved when the prompt is closed.</summary>
public sealed class SettingsPromptController : ScreenController<SettingsPromptView>
{
    /// <summary>
    /// A stored volume of 0.5 shows as on and 0.4 as off. Showing it leaves the volume alone; only
    /// using the switch replaces it with 1 or 0.
    /// </summary>
    private const float LeastVolumeShownAsOn = 0.5f;

    private readonly ISettingModule settings = GameEngine.Module<ISettingModule>();
    private readonly INotificationModule notifications = GameEngine.Module<INotificationModule>();
    private readonly IAccountModule account = GameEngine.Module<IAccountModule>();
    /// <summary>
    /// Null where the social module has no such provider; the view then hides the switch.
    /// </summary>
    private readonly FacebookSetting? facebook = GameEngine.Module<ISocialModule>().SocialSetting<FacebookSetting>();
    private readonly PlayServiceSetting? playService = GameEngine.Module<ISocialModule>().SocialSetting<PlayServiceSetting>();

    public override void OnReveal() => GreyOutTopBar();

    protected override IEnumerator Initialize_Internal()
    {
        GameEngine.Module<IAnalyticsModule>().TrackEvent(new AnalyticPageViewEvent("PV_Settings"));
        Screen.SetTileConfirmationToggle(settings.TileConfirmationSetting);
        Screen.SetAudioState(settings.MusicVolume >= LeastVolumeShownAsOn, settings.SfxVolume >= LeastVolumeShownAsOn);
        // The hints switch is offered only if there is a guide, its hints are enabled and its main
        // step comes before Training_End.
        Screen.SetHintsToggle(settings.HintsSetting, GameEngine.Module<IGuide>() is { AreHintsEnabled: true, CurrentMainStep: < ETutorialMainStep.Training_End });
        Screen.SetReminderToggle(notifications.AreWanted, Platform.Device.Reminders);
        ShowSignIns();
        ShowPlayer();
        // The name or id can change while the prompt is open, so each account update writes both
        // again.
        Subscribe(ShowPlayer, AccountModule.updateAccount);

        Screen.MusicToggleClicked += isOn => settings.UpdateMusicVolume(isOn ? 1 : 0);
        Screen.SoundToggleClicked += SwitchSounds;
        // The switch says "one click" while the setting says "confirm", hence the negation here;
        // SetTileConfirmationToggle negates the other way.
        Screen.OneClickToggleClicked += isOn => settings.TileConfirmationSetting = !isOn;
        Screen.HintsToggleClicked += isOn => settings.HintsSetting = isOn;
        Screen.ReminderToggleClicked += isOn => notifications.AreWanted = isOn;
        Screen.FacebookButtonClicked += isOn => SwitchSignIn(facebook, isOn, "FacebookLogin");
        Screen.GooglePlayButtonClicked += isOn => SwitchSignIn(playService, isOn, "PlayServiceLogin");
        Screen.LanguageSelectionButtonClicked += ScreenOnLanguageSelectionButtonClicked;
        Screen.PromoCodeButtonClicked += () => UIModule.ShowView(EScreen.PromoCodePrompt, EViewLayer.Prompt);
        Screen.HelpButtonClicked += GameEngine.Module<IHelpshiftModule>().ShowDynamicForm;
        Screen.TermsOfServiceButtonClicked += LegalPages.OpenTermsOfUse;
        Screen.PrivacyPolicyButtonClicked += LegalPages.OpenPrivacyPolicy;
        Screen.FairPlayButtonClicked += static () => SettingsPrivacyPolicyPromptController.Show("General/FairPlay/");
        Screen.CreditsButtonClicked += static () => SettingsPrivacyPolicyPromptController.Show("General/Credits/");
        yield break;
    }

    protected override void OnBack()
    {
        // The handlers only change values in the settings module; this is the step that saves
        // them.
        settings.Save();
        CloseSelf();
    }

    private void ShowPlayer() => Screen.SetPlayerData(account.UserId.ToString(CultureInfo.InvariantCulture), account.UserName);

    private void ShowSignIns()
    {
        Screen.SetFacebookState(facebook);
        Screen.SetSocialGameState(playService);
    }

    private void SwitchSounds(bool isOn)
    {
        // The volume has to be up before the sound below is played, or it would be silent too.
        settings.UpdateSFXVolume(isOn ? 1 : 0);
        if (isOn)
        {
            // The switch's own sound came a moment too early to be heard.
            InterfaceSounds.Play(Screen.SoundToggle.OnSound);
        }
    }

    private void ScreenOnLanguageSelectionButtonClicked()
    {
        Platform.Log.Info(nameof(ScreenOnLanguageSelectionButtonClicked));
        UIModule.ShowView(EScreen.SettingsLanguageSelectionPrompt, EViewLayer.Prompt);
    }

    /// <summary>
    /// Without a provider neither direction does anything: switching on also ends in the else
    /// branch, where the null check skips the logout.
    /// </summary>
    private void SwitchSignIn(SocialSetting? provider, bool isOn, string processingKey)
    {
        if (isOn && provider is not null)
        {
            StartTask(SignIn(provider, processingKey));
        }
        else
        {
            provider?.Logout();
        }
    }

    private IEnumerator SignIn(SocialSetting provider, string processingKey)
    {
        // The hold covers the login alone and is released before the account is linked.
        using (GameEngine.Module<IProcessingModule>().Hold(processingKey))
        {
            yield return provider.Login();
        }

        // The games account needs no link from here: the login of the next start names it.
        if (provider is FacebookSetting { IsLoggedIn: true })
        {
            yield return account.LinkAccount($"{provider.AccountType}", provider.AccessToken);
        }

        // The switch already stands at on when the login begins. Reading the providers again puts
        // it back to off if the login failed or was given up.
        ShowSignIns();
    }
}
