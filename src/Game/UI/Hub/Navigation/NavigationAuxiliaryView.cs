/*
 * Marks the chosen tab, moves the tongue to it and passes taps on as plain indexes. SetSelected
 * changes the toggle silently before it starts the slide, so the controller can mark a tab without
 * getting a click back.
 */
using System.Numerics;
using Fennow.Engine;
using Fennow.Engine.UI;
using Fennow.Game.UI.Framework.Buttons;
using Fennow.Game.UI.Framework.Views;
using Fennow.Game.UI.Framework.Widgets;

namespace Fennow.Game.UI.Hub.Navigation;

/// <summary>The five tabs at the foot of the menus, their badges, and the tongue that slides to the chosen one.</summary>
public sealed class NavigationAuxiliaryView : ScreenView
{
    private readonly ScriptedTween slide = new();

    public event Action<int>? NavigationButtonClicked;

    /// <summary>In the order of <see cref="NavigationAuxiliaryController.EMenu"/>.</summary>
    public List<UToggleButton> Toggles { get; } = [];

    public required RectTransform Tongue { get; set; }

    public float SlideSeconds { get; set; }

    public required Badge ShopNotification { get; set; }

    public required Badge QuestNotification { get; set; }

    public required Badge DeckNotification { get; set; }

    public required Badge ClanNotification { get; set; }

    /// <summary>Without raising <see cref="NavigationButtonClicked"/>.</summary>
    public void SetSelected(int index)
    {
        // An index below zero or past the last toggle finds nothing, and both mark and tongue stay
        // as they are.
        if (Toggles.ElementAtOrDefault(index) is not { } toggle)
        {
            return;
        }

        toggle.SetToggleValue(true, triggerEvents: false);
        SlideTongue(toggle.Area);
    }

    public void SetDeckNotificationText(string text) => DeckNotification.Show(text);

    public void OnTabChosen(int index) => NavigationButtonClicked?.Invoke(index);

    private void SlideTongue(RectTransform tab)
    {
        // The start is wherever the tongue stands now, so a tab chosen in mid-slide does not make
        // it jump back. Moving both anchors lets it take on the tab's width as well as its place.
        var (left, right) = (Tongue.AnchorMin, Tongue.AnchorMax);
        slide.Start(this, SlideSeconds, fraction =>
        {
            Tongue.AnchorMin = Vector2.Lerp(left, tab.AnchorMin, Ease.Out(fraction));
            Tongue.AnchorMax = Vector2.Lerp(right, tab.AnchorMax, Ease.Out(fraction));
        });
    }
}
