using Fennow.Engine.Objects;
using Fennow.Game.UI.Framework.Screens;

namespace Fennow.Game.UI.Framework.Views;

/// <summary>What a screen's two halves share: they have their own hooks in place of a component's.</summary>
public abstract class MonoSealer : Component, IUpdated
{
    public EScreen ScreenType { get; set; }

    public bool IsInitialized { get; private protected set; }

    public void Update()
    {
        if (IsInitialized)
        {
            Update_Internal();
        }
    }

    /// <summary>This and the next four are the moments of the screen's life, told to the view first.</summary>
    public virtual void OnLoaded()
    {
    }

    /// <summary>The intro begins.</summary>
    public virtual void OnReveal()
    {
    }

    public virtual void OnRevealed()
    {
    }

    /// <summary>The outro begins.</summary>
    public virtual void OnHide()
    {
    }

    public virtual void OnHidden()
    {
    }

    /// <summary>Each frame, once initialised.</summary>
    protected virtual void Update_Internal()
    {
    }

    protected virtual void OnDestroy_Internal()
    {
    }
}
