using Fennow.Engine.Objects;

namespace Fennow.Game.UI.Framework.Manager;

/// <summary>Remembers the order that a view's canvas was authored with.</summary>
public sealed class CanvasSortOffset : Component
{
    public int Offset { get; set; }
}
