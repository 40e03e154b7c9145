using System.Numerics;
using Fennow.Engine.Objects;
using Fennow.Engine.UI;

namespace Fennow.Game.UI.Framework.Display;

/// <summary>
/// Enlarges its element where that is narrower than the one around it. For land that is made of several sprites; a single
/// image has <see cref="Image.Covers"/>.
/// </summary>
public sealed class CoversWidth : InterfaceComponent, IUpdated
{
    public void Update() => Fit();

    /// <summary>At once, for who goes on with its new size in the same frame.</summary>
    public void Fit()
    {
        if (Area is { Size.X: > 0, Parent: RectTransform room })
        {
            var scale = MathF.Max(1, room.Size.X / Area.Size.X);
            Area.LocalScale = new Vector3(scale, scale, 1);
        }
    }

    protected override void OnCreated() => Fit();
}
