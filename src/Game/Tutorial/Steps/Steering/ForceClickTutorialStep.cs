using System.Collections;
using System.Numerics;
using Fennow.Engine.Localisation;
using Fennow.Engine.Templates;
using Fennow.Game.Content;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Board.Input;
using Fennow.Game.Presentation.Camera;
using Fennow.Game.Tutorial.Prompts;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Protocol.Identifiers;
using static Fennow.Game.Tutorial.Steps.TutorialScreens;

namespace Fennow.Game.Tutorial.Steps.Steering;

/// <summary>
/// A step that lets the player tap one place of the board and nothing else, and waits for that. It lifts the blocker for
/// so long, and leaves the board deaf and the camera locked.
/// </summary>
public abstract class ForceClickTutorialStep : BaseTutorialStep
{
    private TileFocus? focus;
    private bool isTapped;

    public AssetPath TutorialHand { get; init; } = AssetPath.Of("screens/tutorial/Hand");

    public Vector2 HandOffset { get; init; }

    public VfxId FocusVfxId { get; init; } = new("FX_TutorialFocus");

    [Term]
    public string Title { get; init; } = "";

    /// <summary>Without one there is no hint.</summary>
    [Term]
    public string HintTxt { get; init; } = "";

    public EHintSide HintSide { get; init; }

    public Vector2 HintOffset { get; init; }

    public bool ShowTapToActivate { get; init; }

    public abstract int Tile { get; }

    public sealed override void DisposeStep()
    {
        focus?.Dispose();
        focus = null;
        Release();
    }

    /// <summary>Restricts the board to the target, and has its tap call <see cref="OnTapped"/>.</summary>
    protected abstract void Force();

    /// <summary>Takes back what <see cref="Force"/> did.</summary>
    protected abstract void Release();

    protected void OnTapped()
    {
        InputModule.SetInputMode(EInputMode.None);
        isTapped = true;
    }

    protected sealed override IEnumerator PlayStep_internal()
    {
        // The forced tap is used up by the first try, so somebody has to be listening.
        yield return Until(static () => IsPlayerAsked);
        yield return GamePlayEngine.Module<ICameraModule>().BringIntoView(Tile);
        if (HintTxt.Length > 0)
        {
            var position = GamePlayEngine.Module<IGridModule>().IndexToWorld(Tile);
            yield return ShowHint(HintSide, Title, HintTxt, new HintPromptStaticPositioner(position, HintOffset), ShowTapToActivate);
            yield return AfterTransitionsOf(EScreen.HintPrompt);
        }

        var wasBlocked = Screens.IsViewRevealed(EScreen.TutorialBlockerPrompt);
        yield return Toggle(EScreen.TutorialBlockerPrompt, isShown: false);
        Offer();
        Log.Info($"Waiting for a tap on tile {Tile}...");
        yield return Until(() => isTapped);
        DisposeStep();
        yield return Toggle(EScreen.TutorialBlockerPrompt, wasBlocked);
        if (HintTxt.Length > 0)
        {
            yield return Close(EScreen.HintPrompt);
        }
    }

    private void Offer()
    {
        isTapped = false;
        Force();

        // The hand goes where a click counts, so the board has to listen first.
        InputModule.SetInputMode(EInputMode.Tutorial);
        focus = new TileFocus(Tile, GameEngine.Platform.Assets.Get<Template>($"{TutorialHand}"), FocusVfxId, HandOffset);
        GamePlayEngine.Module<ICameraModule>().ToggleAllCameraMovementLock(true);
    }
}
