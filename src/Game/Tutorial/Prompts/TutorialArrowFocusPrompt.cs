using System.Numerics;
using Fennow.Engine.UI;
using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.Tutorial.Prompts;

/// <summary>One arrow over a menu. Whoever shows it places the arrow through the view, and closes it.</summary>
public sealed class TutorialArrowFocusPromptController : ScreenController<TutorialArrowFocusPromptView>;

/// <inheritdoc cref="TutorialArrowFocusPromptController"/>
public sealed class TutorialArrowFocusPromptView : ScreenView
{
    public required TutorialArrow Arrow { get; set; }

    /// <param name="offset">Of the arrow's tip from the middle of the reference, in fractions of its size.</param>
    public void PlaceArrow(RectTransform reference, ENarrativePromptDirection direction, Vector2 offset) =>
        Arrow.Point(direction, new HintPromptHudTargetPositioner(reference, offset));

    public void HideArrow() => Arrow.Hide();
}
