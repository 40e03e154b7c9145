/*
 * Shows the request item beside a countdown, and keeps the button for a new request off while that
 * countdown runs.
 */
using Fennow.Engine.UI;
using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.Meta.Social.Clans.Requests;

/// <summary>The player's last request, and when they may make another.</summary>
public sealed class ClanCardRequestCurrentPromptView : ScreenView
{
    public event Action? NewClicked;

    public required CardRequestEventItem CardRequestItem { get; set; }

    public required Button NewButton { get; set; }

    public required ClanCountdown CooldownView { get; set; }

    public void SetTradeCooldown(DateTimeOffset end)
    {
        // Set first, because the next line reads the button's state from this countdown.
        // OnCooldownEnded turns the button on.
        CooldownView.Until(end);
        NewButton.Interactable = !CooldownView.IsCounting;
    }

    public void OnCooldownEnded() => NewButton.Interactable = true;

    public void OnNewClick() => NewClicked?.Invoke();
}
