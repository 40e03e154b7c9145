using Fennow.Engine.Tasks;
using Fennow.Engine.UI;
using Fennow.Game.Presentation.Hud;
using Fennow.Game.UI.Framework.Views;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.UI.Match.Hud;

/// <summary>All that lies over and around the board during a match.</summary>
// Not built yet: the widgets, and with them all operations below the fade.
public sealed class HudScreenView : ScreenView, IHud
{
    public required RectTransform LifeBarContainer { get; set; }

    public required RectTransform FloatingTextContainer { get; set; }

    public required RectTransform HudOverlayContainer { get; set; }

    public required CanvasGroup Visuals { get; set; }

    public required HudFade Fade { get; set; }

    public void ToggleHudVisual(bool visible) => (Visuals.Alpha, Visuals.TakesPointer) = (visible ? 1 : 0, visible);

    public FrameTask? FadeTransition(bool fadeIn, float fadeTime) => Fade.Begin(fadeIn, fadeTime);

    public void ShowObjectives() => ToggleHudVisual(false);

    public void HideObjectives()
    {
    }

    public void StartPlayerTurn(bool isTutorialInProgress)
    {
    }

    public void StartOpponentTurn()
    {
    }

    public void PushEmote(bool isLocal, TextureId texture)
    {
    }

    public void ToggleHudInput(bool interactable)
    {
    }

    public void ToggleAllCardSelection(bool isSelected)
    {
    }

    public void ToggleInfiniteTimeVisual(bool active)
    {
    }
}
