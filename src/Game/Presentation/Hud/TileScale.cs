using System.Numerics;
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Match;
using Fennow.Game.Presentation.Camera;

namespace Fennow.Game.Presentation.Hud;

/// <summary>Fills the element around it, and shows what lies in it by as much larger as the board's tiles are larger than in an upright frame.</summary>
public sealed class TileScale : InterfaceComponent, ILateUpdated
{
    private const float UprightTile = 115;

    private ICameraModule Camera => field ??= GamePlayEngine.Module<ICameraModule>();

    public void LateUpdate()
    {
        // Rounded, so that an upright frame shows all exactly as it is written.
        var scale = MathF.Round(Camera.TileSize / UprightTile, 2);
        if (scale > 0 && scale != Transform.LocalScale.X)
        {
            var reach = new Vector2(0.5f / scale);
            (Area.AnchorMin, Area.AnchorMax) = (new Vector2(0.5f) - reach, new Vector2(0.5f) + reach);
            Transform.LocalScale = new Vector3(scale);
        }
    }
}
