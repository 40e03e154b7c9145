using System.Collections;
using Fennow.Engine.Animation;
using Fennow.Game.UI.Framework.Screens;

namespace Fennow.Game.UI.Framework.Views;

/// <summary>
/// What a screen shows: its widgets, bound by name from its markup, and its animation. What the player does to it, it
/// tells its controller by events.
/// </summary>
public abstract class ScreenView : MonoSealer
{
    /// <summary>For other listeners than the controller.</summary>
    public Action? OnBackRequested { get; set; }

    public event Action? OnBack;

    public EScreen ScreenType { get; set; }

    public bool IsInitialized { get; private set; }

    public IScreenViewInfo? ViewInfo { get; private set; }

    /// <summary>A view without one shows and hides at once.</summary>
    protected Animator? Animator => Get<Animator>();

    public IEnumerator Init(IScreenViewInfo? viewInfo)
    {
        ViewInfo = viewInfo;
        yield return Initialize_Internal();
        IsInitialized = true;
    }

    public sealed override void Update()
    {
        if (IsInitialized)
        {
            Update_Internal();
        }
    }

    public virtual void Back()
    {
        OnBack?.Invoke();
        OnBackRequested?.Invoke();
    }

    public virtual IEnumerator Intro(string trigger) => PlayUntil("Idle", trigger);

    public virtual IEnumerator Outro(string trigger) => PlayUntil("Done", trigger);

    /// <summary>Shows at once what the intro leads to.</summary>
    public virtual IEnumerator SkipIntro(string stateName)
    {
        if (Animator is { } animator)
        {
            animator.Play(stateName, normalizedTime: 1);
            yield return new WaitForAnimatorState(animator, "Idle");
        }
    }

    public virtual void OnLoaded()
    {
    }

    public virtual void OnReveal()
    {
    }

    public virtual void OnRevealed()
    {
    }

    public virtual void OnHide()
    {
    }

    public virtual void OnHidden()
    {
    }

    protected virtual IEnumerator Initialize_Internal()
    {
        yield break;
    }

    /// <summary>Each frame, once initialised.</summary>
    protected virtual void Update_Internal()
    {
    }

    protected virtual void OnDestroy_Internal()
    {
    }

    protected sealed override void OnDestroyed() => OnDestroy_Internal();

    private IEnumerator PlayUntil(string state, string trigger)
    {
        if (Animator is { } animator)
        {
            animator.SetTrigger(trigger);
            yield return new WaitForAnimatorState(animator, state);
        }
    }
}
