using System.Collections;
using Fennow.Engine.Tasks;
using Fennow.Engine.UI;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match;
using Fennow.Game.Tutorial.Steps;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Framework.Views;
using Fennow.Game.UI.Match.Hud;

namespace Fennow.Game.Tutorial.Suggestions;

/// <summary>A step that points at a part of the HUD with the arrow.</summary>
public abstract class HudActionStep : BaseActionSuggestionStep
{
    /// <summary>Of the arrow's tip above the middle, in heights of what it points at.</summary>
    public float ArrowOffset { get; init; }

    /// <summary>The name of an element inside the anchor; empty for all of it.</summary>
    public string FocusChild { get; init; } = "";

    protected static HudScreenController Hud => TutorialScreens.ControllerOf<HudScreenController>(EScreen.HudScreen)
        ?? throw new InvalidOperationException("There is no HUD to point at.");

    protected IDisposable PointAt(ETutorialUiAnchor anchor) => new HudArrow(TutorialAnchors.Of(EScreen.HudScreen, anchor), FocusChild, ArrowOffset);

    private sealed class HudArrow : IDisposable
    {
        private readonly IUIModule screens = GameEngine.Module<IUIModule>();
        private readonly FrameTask display;

        public HudArrow(RectTransform anchor, string focusChild, float offset) => display = GamePlayEngine.CoroutineRunner(Display(anchor, focusChild, offset));

        public void Dispose()
        {
            GamePlayEngine.CoroutineStopper(display);

            // Not a task of the match, whose end may be what takes the arrow away.
            GameEngine.CoroutineRunner(screens.CloseWhenAtRest(EScreen.ActionSuggestionPrompt));
        }

        private IEnumerator Display(RectTransform anchor, string focusChild, float offset)
        {
            yield return screens.ShowViewAsync(EScreen.ActionSuggestionPrompt, EViewLayer.Prompt);
            anchor.Object.SetActive(true);
            yield return null;
            screens.GetView<ActionSuggestionPromptView>(EScreen.ActionSuggestionPrompt)?.PlaceArrow(anchor.Narrow(focusChild), offset);
        }
    }
}
