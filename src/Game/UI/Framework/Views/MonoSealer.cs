using Fennow.Engine.Objects;

namespace Fennow.Game.UI.Framework.Views;

/// <summary>The common base of a screen's two halves, which have their own hooks in place of a component's.</summary>
public abstract class MonoSealer : Component, IUpdated
{
    public abstract void Update();
}
