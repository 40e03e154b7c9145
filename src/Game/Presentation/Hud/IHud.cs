using Fennow.Engine.Tasks;
using Fennow.Engine.UI;
using Fennow.Game.Core.Modules;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Screens;

namespace Fennow.Game.Presentation.Hud;

/// <summary>What the match, its sequences and the tutorial ask of the HUD. All else the HUD reads from the match by itself.</summary>
public interface IHud
{
    /// <summary>None until <see cref="EScreen.HudScreen"/> is loaded, and none in a match without screens.</summary>
    static IHud? Current => GameEngine.FindModule<IUIModule>()?.GetView<IHud>(EScreen.HudScreen);

    /// <summary>Fills the viewport, so a viewport point is an anchor in it. Life bars lie below floating texts and overlays.</summary>
    RectTransform LifeBarContainer { get; }

    /// <inheritdoc cref="LifeBarContainer"/>
    RectTransform FloatingTextContainer { get; }

    /// <inheritdoc cref="LifeBarContainer"/>
    RectTransform HudOverlayContainer { get; }

    /// <summary>Whether the words can be seen that announce a turn, day or night.</summary>
    bool ShowsAnnouncement { get; }

    /// <summary>Whether the player is reading what something does.</summary>
    bool ShowsTooltip { get; }

    /// <summary>Whether the player is still reading the card that the opponent has just played.</summary>
    bool HasUnreadCard { get; }

    /// <summary>Shows or hides all but the objectives and the fade.</summary>
    void ToggleHudVisual(bool visible);

    /// <summary>Covers the whole viewport, or uncovers it. It takes the place of a fade that is under way.</summary>
    /// <param name="fadeIn">Whether the viewport is covered, and stays so.</param>
    FrameTask? FadeTransition(bool fadeIn, float fadeTime);

    /// <summary>Shows the two ways to win, if this is a training battle, and hides the rest until <see cref="ToggleHudVisual"/>.</summary>
    void ShowObjectives();

    /// <returns>Ends when they are gone.</returns>
    FrameTask? HideObjectives();

    void StartPlayerTurn(bool isTutorialInProgress);

    void StartOpponentTurn();

    /// <summary>Says that the opponent has given up or is gone.</summary>
    void AnnounceForfeit(bool isGone);

    /// <summary>For the tutorial: whether pointer and keys reach the HUD. Its buttons keep their looks, and take a press that is handed to them.</summary>
    void ToggleHudInput(bool interactable);

    /// <summary>For the tutorial: raises or lowers every card, and chooses none.</summary>
    void ToggleAllCardSelection(bool isSelected);

    /// <summary>For the tutorial: the timer shows that there is no hurry.</summary>
    void ToggleInfiniteTimeVisual(bool active);
}
