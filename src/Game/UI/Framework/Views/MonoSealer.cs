using Fennow.Engine.Objects;
using Fennow.Game.UI.Framework.Screens;

namespace Fennow.Game.UI.Framework.Views;

/// <summary>What a screen's two halves share: they have their own hooks in place of a component's. The view hears of each moment first.</summary>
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

    /// <summary>The screen has been built and is not shown yet.</summary>
    public virtual void OnLoaded()
    {
    }

    /// <summary>The intro begins.</summary>
    public virtual void OnReveal()
    {
    }

    /// <summary>The intro is over.</summary>
    public virtual void OnRevealed()
    {
    }

    /// <summary>The outro begins.</summary>
    public virtual void OnHide()
    {
    }

    /// <summary>The outro is over.</summary>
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
