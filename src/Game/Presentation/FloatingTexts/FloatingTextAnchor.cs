using System.Numerics;
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Match;
using Fennow.Game.Presentation.Camera;

namespace Fennow.Game.Presentation.FloatingTexts;

/// <summary>Where a text rises from. When the object that it follows is gone, it stays where that was.</summary>
internal sealed class FloatingTextAnchor(Transform? target, float offset, Vector2 lastPosition = default)
{
    public Vector2 ViewportPoint => lastPosition = target switch
    {
        not { Object.Exists: true } => lastPosition,
        RectTransform { Object.Platform.Screen: var screen } area => (area.Bounds.Center + (Vector2.UnitY * offset)) / new Vector2(screen.Width, screen.Height),
        _ => GamePlayEngine.Module<ICameraModule>().WorldToViewportPoint(target.Position + (Vector3.UnitY * offset)),
    };
}
