namespace Fennow.Game.UI.Framework.Screens;

/// <param name="ForceTransition">Stops a transition of the screen in place of being refused.</param>
/// <param name="KeepReplacedViewLoaded">The replaced screen is hidden but not unloaded.</param>
/// <param name="SkipIntro">The view jumps to the end of its intro.</param>
/// <param name="SkipOutro">The replaced screen is hidden at once.</param>
/// <param name="TypeToReplace">On the main layer this is always the current main screen.</param>
/// <param name="IntroAnimationState">None stands for the default.</param>
/// <param name="OutroAnimationState">None stands for the default; played by the replaced screen.</param>
public readonly record struct ShowViewParameters(
    bool ForceTransition = false,
    bool KeepReplacedViewLoaded = false,
    bool SkipIntro = false,
    bool SkipOutro = false,
    EScreen? TypeToReplace = null,
    string? IntroAnimationState = null,
    string? OutroAnimationState = null);

/// <param name="PreloadExistingView">Only changes what is logged when the screen is loaded already.</param>
public readonly record struct PreloadViewParameters(bool PreloadExistingView = false);

/// <param name="SkipOutro">Without effect.</param>
public readonly record struct RevealViewParameters(
    bool ForceTransition = false,
    bool SkipIntro = false,
    bool SkipOutro = false,
    string? IntroAnimationState = null,
    string? OutroAnimationState = null);

public readonly record struct HideViewParameters(
    bool ForceTransition = false,
    bool SkipOutro = false,
    string? OutroAnimationState = null);

/// <param name="ForceTransition">Also allows closing the main screen.</param>
public readonly record struct CloseViewParameters(
    bool ForceTransition = false,
    bool KeepViewLoaded = false,
    bool SkipOutro = false,
    string? OutroAnimationState = null);
