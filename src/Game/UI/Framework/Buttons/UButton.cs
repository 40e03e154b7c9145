using System.Collections;
using Fennow.Engine.Tasks;
using Fennow.Engine.UI;
using Fennow.Game.Core.Events;
using Fennow.Game.Core.Modules;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.UI.Framework.Buttons;

/// <summary>
/// What every Button element of the game is: it takes no click while a screen is in transition, can keep clicks apart
/// or take only one, and knows the long press.
/// </summary>
public class UButton : Button
{
    private const float TooltipHoverSeconds = 0.4f;

    private bool hasSingleClicked;
    private double nextClickTime;
    private FrameTask? longPress;

    public UButton() => OnLongPress.AddListener(() => CallOnLongPress?.Invoke());

    /// <summary>The long press, for templates.</summary>
    public event Action? CallOnLongPress;

    public UEventHandler OnLongPress { get; set; } = new();

    /// <summary>Raised whenever a long press would be over, also when there was none.</summary>
    public UEventHandler OnLongPressRelease { get; set; } = new();

    /// <summary>Seconds after a click in which further ones are ignored.</summary>
    public float DelayBetweenClicks { get; set; }

    /// <summary>Takes one click, and the next only after <see cref="ResetClick"/> or being switched off and on.</summary>
    public bool SingleClickOnly { get; set; }

    public bool SupportLongPress { get; set; }

    public float LongPressDelay { get; set; } = 1.5f;

    /// <summary>Whether the long press only shows something: then a pointer that rests on the button shows it too.</summary>
    public bool LongPressIsTooltip { get; set; }

    /// <summary>Whether the <see cref="AdjustedGraphics"/> follow its state.</summary>
    public bool ColorWhenDisabled { get; set; }

    public List<AdjustableGraphic> AdjustedGraphics { get; } = [];

    /// <summary>Whether a click closes the screen that the button stands in.</summary>
    public bool CloseView { get; set; }

    /// <summary>What a click shows, on <see cref="ScreenLayer"/>.</summary>
    public EScreen? ScreenToLaunch { get; set; }

    public EViewLayer ScreenLayer { get; set; } = EViewLayer.Main;

    /// <summary>Whether <see cref="ScreenToLaunch"/> comes without its intro.</summary>
    public bool SkipIntro { get; set; }

    /// <summary>Whether the screens that a click closes go without their outro.</summary>
    public bool SkipOutro { get; set; }

    /// <summary>Whether a click stops a transition of the screens that it shows and closes, in place of being refused.</summary>
    public bool ForceTransition { get; set; }

    /// <summary>Off only for what stands outside the screen manager, and for tabs, which wait for a transition by themselves.</summary>
    public bool DisabledOnTransition { get; set; } = true;

    /// <summary>A mark for the screen's own code; the button does not read it.</summary>
    public bool OnlineRequirement { get; set; }

    /// <inheritdoc cref="OnlineRequirement"/>
    public bool DisabledWhenPromptActive { get; set; }

    /// <summary>None during the start-up, whose popups have buttons too.</summary>
    private static IUIModule? Screens => GameEngine.IsInitialized ? GameEngine.FindModule<IUIModule>() : null;

    public virtual bool ValidateClickability() =>
        IsInteractable()
        && Platform.Clock.RealTime >= nextClickTime
        && !(DisabledOnTransition && Screens?.IsTransitioning() == true)
        && !(SingleClickOnly && hasSingleClicked);

    public override bool IsInteractable()
    {
        Recolor();
        return base.IsInteractable();
    }

    public void ResetClick()
    {
        hasSingleClicked = false;
        nextClickTime = 0;
        OnLongPressRelease.Invoke();
    }

    public override void OnPointerClick(PointerEvent pointer)
    {
        if (ValidateClickability())
        {
            hasSingleClicked = true;
            nextClickTime = Platform.Clock.RealTime + DelayBetweenClicks;
            TakeClick();
        }
        else if (!IsInteractable())
        {
            // Raises the refusal, so that the screen can say why.
            Press();
        }
    }

    public override void OnPointerDown(PointerEvent pointer)
    {
        if (SupportLongPress && ValidateClickability())
        {
            BeginLongPress(LongPressDelay, pointer);
        }

        base.OnPointerDown(pointer);
    }

    public override void OnPointerUp(PointerEvent pointer)
    {
        EndLongPress();
        base.OnPointerUp(pointer);
    }

    public override void OnPointerEnter(PointerEvent pointer)
    {
        if (SupportLongPress && LongPressIsTooltip && ValidateClickability())
        {
            BeginLongPress(TooltipHoverSeconds, press: null);
        }

        base.OnPointerEnter(pointer);
    }

    public override void OnPointerExit(PointerEvent pointer)
    {
        EndLongPress();
        base.OnPointerExit(pointer);
    }

    /// <summary>What a click does that has been accepted.</summary>
    protected virtual void TakeClick()
    {
        OnLongPressRelease.Invoke();
        Press();
        if (CloseView && Object.GetInParents<ScreenView>() is { } view)
        {
            Screens?.CloseView(view.ScreenType, new CloseViewParameters(ForceTransition, SkipOutro: SkipOutro));
        }

        if (ScreenToLaunch is { } screen)
        {
            Screens?.ShowView(screen, ScreenLayer, parameters: new ShowViewParameters(ForceTransition, SkipIntro: SkipIntro, SkipOutro: SkipOutro));
        }
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        ResetClick();
    }

    /// <param name="press">Does not click any more once the time is up.</param>
    private void BeginLongPress(float seconds, PointerEvent? press)
    {
        StopWaiting();
        longPress = StartTask(Wait());

        IEnumerator Wait()
        {
            yield return new WaitForSeconds(seconds, IsRealTime: true);
            longPress = null;
            if (press is not { IsEligibleForClick: false })
            {
                press?.IsEligibleForClick = false;
                OnLongPress.Invoke();
            }
        }
    }

    private void EndLongPress()
    {
        StopWaiting();
        OnLongPressRelease.Invoke();
    }

    private void StopWaiting()
    {
        if (longPress is not null)
        {
            Platform.Tasks.Stop(longPress);
            longPress = null;
        }
    }

    private void Recolor()
    {
        if (ColorWhenDisabled)
        {
            foreach (var graphic in AdjustedGraphics)
            {
                graphic.Show(Interactable);
            }
        }
    }
}
