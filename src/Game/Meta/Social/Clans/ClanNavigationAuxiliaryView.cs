/*
 * Passes a tap on a tab to the controller by index; the controller marks the tab later, through
 * SetSelectedTab, once a screen is revealed.
 */
using Fennow.Game.UI.Framework.Buttons;
using Fennow.Game.UI.Framework.Views;
using Fennow.Game.UI.Framework.Widgets;

namespace Fennow.Game.Meta.Social.Clans;

/// <summary>The tabs below the top bar: clan, chat and friends.</summary>
public sealed class ClanNavigationAuxiliaryView : ScreenView
{
    public event Action<int>? NavigationButtonClicked;

    /// <summary>
    /// In the controller's order, since it looks them up by index: 0 clan, 1 chat, 2 friends.
    /// </summary>
    public List<UToggleButton> Toggles { get; } = [];

    public required Badge ClanNotification { get; set; }

    public required Badge FriendNotification { get; set; }

    /// <summary>Without raising <see cref="NavigationButtonClicked"/>.</summary>
    public void SetSelectedTab(int index) => Toggles[index].SetToggleValue(true, triggerEvents: false);

    public void OnTabChosen(int index) => NavigationButtonClicked?.Invoke(index);
}
