using Fennow.Engine;
using Fennow.Engine.World;

namespace Fennow.Game.Presentation.Pieces;

/// <summary>What tells the side of a unit: the sprite of its base and the colour of its outline.</summary>
public sealed record SideLook(string Base, Color Outline)
{
    public void ApplyTo(Figure figure) => (figure.Base, figure.OutlineColor) = (Base, Outline);
}
