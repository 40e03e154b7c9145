using System.Collections;
using Fennow.Engine.Animation;
using Fennow.Engine.UI;
using Fennow.Game.UI.Framework.Screens;

namespace Fennow.Game.UI.Framework.Views;

/// <summary>
/// What a screen shows: its widgets, bound by name from its markup, and its animation. What the player does to it, it
/// tells its controller by events.
/// </summary>
public abstract class ScreenView : MonoSealer
{
    private const string DefaultMachine = "animations/View";
    private const string ShownState = "Idle";
    private const string HiddenState = "Done";

    /// <summary>Plays intro and outro. Unless the template says otherwise: the one on the view's object, else the default.</summary>
    public Animator? Animator { get; set; }

    /// <summary>Whether a view without an animator of its own gets the default; otherwise it shows and hides at once.</summary>
    public bool IsAnimated { get; set; } = true;

    /// <summary>For other listeners than the controller.</summary>
    public Action? OnBackRequested { get; set; }

    public event Action? OnBack;

    public IScreenViewInfo? ViewInfo { get; private set; }

    /// <summary>False while it is loaded but out of sight. It is not told when it is only hidden, and its components go on running.</summary>
    public bool IsDrawn => Get<Canvas>() is not { IsEnabled: false };

    public IEnumerator Init(IScreenViewInfo? viewInfo)
    {
        ViewInfo = viewInfo;
        Animator ??= Get<Animator>();
        if (Animator is null && IsAnimated)
        {
            Animator = Object.Add(new Animator { Machine = Platform.Assets.Get<StateMachine>(DefaultMachine) });
        }

        yield return Initialize_Internal();
        IsInitialized = true;
    }

    public virtual void Back()
    {
        OnBack?.Invoke();
        OnBackRequested?.Invoke();
    }

    public virtual IEnumerator Intro(string trigger)
    {
        Object.GetInChildren<PromptSfx>()?.PlayIntro();
        Object.GetInChildren<PromptFocus>()?.Take();
        return Play(animator => animator.SetTrigger(trigger), ShownState);
    }

    public virtual IEnumerator Outro(string trigger)
    {
        Object.GetInChildren<PromptSfx>()?.PlayOutro();
        Object.GetInChildren<PromptFocus>()?.GiveBack();
        return Play(animator => animator.SetTrigger(trigger), HiddenState);
    }

    /// <summary>Shows at once what the intro leads to.</summary>
    public virtual IEnumerator SkipIntro(string stateName) => Play(animator => animator.Play(stateName, 1), ShownState);

    /// <summary>Unless a view knows better it waits a frame, in which its widgets start.</summary>
    protected virtual IEnumerator Initialize_Internal()
    {
        yield return null;
    }

    protected sealed override void OnDestroyed() => OnDestroy_Internal();

    private IEnumerator Play(Action<Animator> begin, string goal)
    {
        if (Animator is not { Exists: true } animator)
        {
            yield break;
        }

        begin(animator);
        yield return new WaitForAnimatorState(animator, goal);
        if (animator is { Exists: true, IsRunning: true } && animator.State?.Name != goal)
        {
            // Left where it stands, a revealed screen might stay faded out and still take the pointer.
            Platform.Log.Error($"The animation of {ScreenType} does not reach the state \"{goal}\".");
            animator.Play(goal);
        }
    }
}
