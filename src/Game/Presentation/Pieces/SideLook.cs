using Fennow.Engine;
using Fennow.Engine.World;

namespace Fennow.Game.Presentation.Pieces;

/// <summary>What tells the side of a unit: the sprite of its base and the colour of its outline.</summary>
/// <param name="ReadyBase">Its base while it can still act.</param>
public sealed record SideLook(string Base, string ReadyBase, Color Outline)
{
    public void ApplyTo(Figure figure, bool isReady) => (figure.Base, figure.OutlineColor) = (isReady ? ReadyBase : Base, Outline);
}
