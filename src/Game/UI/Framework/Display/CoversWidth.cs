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
    /// <summary>Which end to show where it is the wider one: 0 is the left end, 1 the right one, 0.5 the middle. Without a value others move it.</summary>
    public float? Shown { get; set; }

    public void Update()
    {
        if (Area is not { Size.X: > 0, Parent: RectTransform room })
        {
            return;
        }

        var scale = MathF.Max(1, room.Size.X / Area.Size.X);
        Area.LocalScale = new Vector3(scale, scale, 1);
        if (Shown is { } end)
        {
            Area.AnchoredPosition = Area.AnchoredPosition with { X = end * (room.Size.X - (Area.Size.X * scale)) };
        }
    }

    protected override void OnCreated() => Update();
}
