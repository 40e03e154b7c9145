/*
 * Shows the state of each setting and reports what the player touches, without deciding anything
 * itself. The Set methods go through the private Show overloads, which change a toggle silently,
 * while the On methods raise the matching events for the controller. The language line is the
 * exception: the view fills it by itself when created.
 */
using Fennow.Engine;
using Fennow.Engine.UI;
using Fennow.Game.Backend.SignIn;
using Fennow.Game.UI.Framework.Buttons;
using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.UI.Hub.Settings;

/// <summary>The switches of the settings, the ways to further prompts, and who is playing. A switch's event tells its new state.</summary>
public sealed class SettingsPromptView : ScreenView
{
    public event Action<bool>? MusicToggleClicked;

    public event Action<bool>? SoundToggleClicked;

    /// <summary>
    /// Carries the switch's own state, which is the opposite of the tile confirmation setting.
    /// </summary>
    public event Action<bool>? OneClickToggleClicked;

    public event Action<bool>? HintsToggleClicked;

    public event Action<bool>? ReminderToggleClicked;

    public event Action<bool>? FacebookButtonClicked;

    public event Action<bool>? GooglePlayButtonClicked;

    public event Action? LanguageSelectionButtonClicked;

    public event Action? PromoCodeButtonClicked;

    public event Action? HelpButtonClicked;

    public event Action? TermsOfServiceButtonClicked;

    public event Action? PrivacyPolicyButtonClicked;

    public event Action? FairPlayButtonClicked;

    public event Action? CreditsButtonClicked;

    public required UToggleButton MusicToggle { get; set; }

    public required UToggleButton SoundToggle { get; set; }

    public required UToggleButton OneClickToggle { get; set; }

    public required UToggleButton HintsToggle { get; set; }

    public required UToggleButton ReminderToggle { get; set; }

    public required Text ReminderHintTxt { get; set; }

    public required UToggleButton FacebookToggle { get; set; }

    public required UToggleButton GooglePlayToggle { get; set; }

    public required Text LanguageTxt { get; set; }

    public required Text PlayerIdTxt { get; set; }

    public required Text UsernameTxt { get; set; }

    public void SetAudioState(bool isMusicOn, bool isSoundOn)
    {
        Show(MusicToggle, isMusicOn);
        Show(SoundToggle, isSoundOn);
    }

    /// <summary>
    /// Negated, since one click is on exactly when no confirmation is asked for.
    /// </summary>
    public void SetTileConfirmationToggle(bool state) => Show(OneClickToggle, !state);

    /// <param name="matters">Whether this player still gets any hints; the switch is away otherwise.</param>
    public void SetHintsToggle(bool state, bool matters)
    {
        // Hiding the switch does not touch the setting; its state is still written to the toggle
        // below.
        HintsToggle.Object.SetActive(matters);
        Show(HintsToggle, state);
    }

    /// <summary>The switch is away where the machine shows no reminders.</summary>
    public void SetReminderToggle(bool state, Reminders reminders)
    {
        ReminderToggle.Object.SetActive(reminders.CanBeShown);
        Show(ReminderToggle, state);
        // The hint under the switch depends on whether reminders still come once the game is
        // closed.
        ReminderHintTxt.Term = reminders.OutliveGame ? "Screens/SettingsScreen/remindersHint" : "Screens/SettingsScreen/remindersHintOpen";
    }

    public void SetFacebookState(SocialSetting? provider) => Show(FacebookToggle, provider);

    public void SetSocialGameState(SocialSetting? provider) => Show(GooglePlayToggle, provider);

    public void SetPlayerData(string playerId, string playerUsername)
    {
        // The id is set into a translated sentence, while the name below is shown just as it is.
        PlayerIdTxt.SetTerm("Screens/SettingsScreen/txtPlayerId", ("id", playerId));
        UsernameTxt.Value = playerUsername;
    }

    public void OnMusicToggled(bool isOn) => MusicToggleClicked?.Invoke(isOn);

    public void OnSoundToggled(bool isOn) => SoundToggleClicked?.Invoke(isOn);

    public void OnOneClickToggled(bool isOn) => OneClickToggleClicked?.Invoke(isOn);

    public void OnHintsToggled(bool isOn) => HintsToggleClicked?.Invoke(isOn);

    public void OnReminderToggled(bool isOn) => ReminderToggleClicked?.Invoke(isOn);

    public void OnFacebookToggled(bool isOn) => FacebookButtonClicked?.Invoke(isOn);

    public void OnGooglePlayToggled(bool isOn) => GooglePlayButtonClicked?.Invoke(isOn);

    public void OnLanguageButtonClick() => LanguageSelectionButtonClicked?.Invoke();

    public void OnPromoCodeButtonClick() => PromoCodeButtonClicked?.Invoke();

    public void OnHelpButtonClick() => HelpButtonClicked?.Invoke();

    public void OnTermsButtonClick() => TermsOfServiceButtonClicked?.Invoke();

    public void OnPrivacyButtonClick() => PrivacyPolicyButtonClicked?.Invoke();

    public void OnFairPlayButtonClick() => FairPlayButtonClicked?.Invoke();

    public void OnCreditsButtonClick() => CreditsButtonClicked?.Invoke();

    /// <summary>
    /// Takes the name from the language of the texts, so "de" reads "Deutsch". A code missing from
    /// LanguageNames throws here, so a new language needs its entry there.
    /// </summary>
    protected override void OnCreated() => LanguageTxt.Compose(static texts => LanguageNames.Of(texts.Language));

    /// <summary>
    /// With events on, merely opening the prompt could change settings: a music volume of 0.7 shows
    /// as on, and the echo would store it as 1.
    /// </summary>
    private static void Show(UToggleButton toggle, bool isOn) => toggle.SetToggleValue(isOn, triggerEvents: false, forceState: true);

    /// <summary>
    /// A missing or unavailable provider hides the toggle. An available one shows it, on only if
    /// the player is logged in.
    /// </summary>
    private static void Show(UToggleButton toggle, SocialSetting? provider)
    {
        toggle.Object.SetActive(provider is { IsAvailable: true });
        Show(toggle, provider is { IsLoggedIn: true });
    }
}
