using System.Collections;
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

    public virtual IEnumerator Intro(string trigger) { yield break; }

    public virtual IEnumerator Outro(string trigger) { yield break; }

    /// <summary>Shows at once what the intro leads to.</summary>
    public virtual IEnumerator SkipIntro(string stateName)
    {
        yield break;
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

    /// <summary>Unless a view knows better it waits a frame, in which its widgets start.</summary>
    protected virtual IEnumerator Initialize_Internal()
    {
        yield return null;
    }

    /// <summary>Each frame, once initialised.</summary>
    protected virtual void Update_Internal()
    {
    }

    protected virtual void OnDestroy_Internal()
    {
    }

    protected sealed override void OnDestroyed() => OnDestroy_Internal();
}
