using Fennow.Engine.Objects;
using Fennow.Game.Match;
using Fennow.Game.Match.Board;

namespace Fennow.Game.Presentation.Board;

/// <summary>Marks the object of the match's scene that is to carry the board.</summary>
public sealed class GridVisualObject : Component
{
    protected override void OnCreated() => GamePlayEngine.Module<IGridModule>().RegisterGridVisualTransform(Transform);
}
