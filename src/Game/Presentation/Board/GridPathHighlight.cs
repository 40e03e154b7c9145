/*
 * Shows at most one path at a time: each new one destroys the arrow before it and builds another
 * from the template.
 */
using Fennow.Engine.Templates;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match.Board;
using Fennow.Protocol.Match;

namespace Fennow.Game.Presentation.Board;

/// <inheritdoc cref="IGridPathHighlight"/>
internal sealed class GridPathHighlight(GridPathHighlightConfig config, IGridModule gridModule, float tileSize, bool flipped) : IGridPathHighlight
{
    private GridPathVisual? visual;

    public void ShowPath(TilePath path)
    {
        // Comes before the length check, so that a path of fewer than two tiles still clears the
        // old arrow.
        HidePath();
        if (path.Length < 2)
        {
            return;
        }

        var platform = GameEngine.Platform;
        visual = platform.Assets.Get<Template>(config.PathVisual.ToString()).Instantiate<GridPathVisual>(platform);
        visual.GeneratePath(Array.ConvertAll(path.Tiles, gridModule.IndexToGrid), config, gridModule, tileSize, flipped);
    }

    public void HidePath()
    {
        visual?.Object.Destroy();
        visual = null;
    }
}
