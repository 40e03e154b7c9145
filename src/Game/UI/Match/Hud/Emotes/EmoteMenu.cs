/*
 * Builds an icon for each offered emote and raises Chosen with the id of the one clicked. Whether
 * the menu is open is read from the panel's active state, so each way of closing it first checks
 * that and then toggles.
 */
using Fennow.Engine;
using Fennow.Engine.Input;
using Fennow.Engine.Objects;
using Fennow.Engine.Templates;
using Fennow.Engine.UI;
using Fennow.Game.Match.Flow.Emotes;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.UI.Match.Hud.Emotes;

/// <summary>The button for emotes and the panel that it opens. Choosing one, the back key and a press elsewhere close it.</summary>
public sealed class EmoteMenu : Component, IUpdated
{
    public event Action<EmoteId>? Chosen;

    public required RectTransform MenuButton { get; set; }

    public required RectTransform MenuPanel { get; set; }

    public required Template IconTemplate { get; set; }

    private bool IsOpen => MenuPanel.Object.IsActiveSelf;

    public void Offer(IEnumerable<EmoteDefinition> emotes)
    {
        // Icons are added to those already in the panel; a second call does not replace them.
        foreach (var emote in emotes)
        {
            var icon = IconTemplate.Instantiate<EmoteIcon>(Platform, MenuPanel.Object);
            icon.Show(emote);
            icon.Click += () =>
            {
                // The panel is closed before listeners hear of the choice.
                ToggleVisibility();
                Chosen?.Invoke(emote.Id);
            };
        }
    }

    public void ToggleVisibility() => MenuPanel.Object.SetActive(!IsOpen);

    public void Update()
    {
        var pointer = Platform.Input.PointerPosition;
        // A press on the menu button is left out, so that it does not count as one elsewhere.
        if (IsOpen && Platform.Input.IsPressed(PointerButton.Left) && !MenuPanel.Contains(pointer) && !MenuButton.Contains(pointer))
        {
            ToggleVisibility();
        }
    }

    protected override void OnCreated()
    {
        var focus = Platform.Interface.Focus;
        Subscribe(Dismiss, h => focus.Dismissing += h, h => focus.Dismissing -= h);
    }

    private bool Dismiss()
    {
        // True is returned only when this call closed the panel.
        if (!IsOpen || !Platform.Interface.Focus.IsReachable(MenuPanel.Object))
        {
            return false;
        }

        ToggleVisibility();
        return true;
    }
}
