using System.Numerics;
using Fennow.Engine.UI;
using Fennow.Game.Presentation.Hud;
using Fennow.Game.Tutorial.Prompts;
using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.Tutorial.Suggestions;

/// <summary>One arrow over the HUD. Whoever shows it places the arrow through the view, and closes it.</summary>
public sealed class ActionSuggestionPromptController : ScreenController<ActionSuggestionPromptView>;

/// <inheritdoc cref="ActionSuggestionPromptController"/>
public sealed class ActionSuggestionPromptView : ScreenView
{
    private bool isPointing;

    public required TutorialArrow Arrow { get; set; }

    /// <param name="offset">Of the arrow's tip above the middle of the reference, in fractions of its height.</param>
    public void PlaceArrow(RectTransform reference, float offset)
    {
        Arrow.Point(ENarrativePromptDirection.Down, new HintPromptHudTargetPositioner(reference, new Vector2(0, offset)));
        isPointing = true;
    }

    /// <summary>The arrow would lie over the words that the player is reading.</summary>
    protected override void Update_Internal() => Arrow.Object.SetActive(isPointing && IHud.Current is not { ShowsTooltip: true });
}
