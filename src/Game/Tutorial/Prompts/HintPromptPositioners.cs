using System.Numerics;
using Fennow.Engine;
using Fennow.Engine.UI;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match;
using Fennow.Game.Presentation.Camera;
using Fennow.Game.Presentation.Hud.Overlays;

namespace Fennow.Game.Tutorial.Prompts;

/// <summary>Puts the pivot of a hint, an arrow or a hand on a point of what it is about.</summary>
public abstract class BaseHintPromptPositioner(Vector2 offset) : IHintPromptPositioner
{
    /// <summary>In fractions of the rectangle that it goes by.</summary>
    public Vector2 Offset { get; } = offset;

    /// <summary>What is pointed at, in pixels of the viewport: no hint may cover it.</summary>
    public virtual Rect? Target => null;

    public virtual void Position(RectTransform rect)
    {
    }
}

/// <summary>Leaves it where its template puts it.</summary>
public sealed class HintPromptDefaultPositioner() : BaseHintPromptPositioner(Vector2.Zero);

/// <summary>Follows a part of a screen while that is shown. An offset of (0, 0.5) is the middle of its upper edge.</summary>
public sealed class HintPromptHudTargetPositioner(RectTransform? target, Vector2 offset) : BaseHintPromptPositioner(offset)
{
    public override Rect? Target => target is { Object: { Exists: true, IsActive: true } } ? target.Bounds : null;

    public override void Position(RectTransform rect)
    {
        if (Target is { } bounds)
        {
            rect.Position = new Vector3(bounds.Center + (bounds.Size * Offset), 0);
        }
    }
}

/// <summary>Follows a point of the board. The offset is in tiles.</summary>
public sealed class HintPromptStaticPositioner(Vector3 worldPosition, Vector2 offset) : BaseHintPromptPositioner(offset)
{
    /// <summary>A tile and the figure on it, about the tile's middle.</summary>
    private static readonly Rect figure = new(-0.56f, -0.47f, 1.12f, 1.6f);

    private readonly ICameraModule cameraModule = GamePlayEngine.Module<ICameraModule>();

    public override Rect? Target => new(Place + (figure.Min * TileSize), figure.Size * TileSize);

    private static Screen Screen => GameEngine.Platform.Screen;

    /// <summary>In pixels, as the tile's size.</summary>
    private Vector2 Place => cameraModule.WorldToViewportPoint(worldPosition) * Screen.Size;

    private float TileSize => cameraModule.TileSize * Screen.Unit;

    public override void Position(RectTransform rect)
    {
        rect.AnchorMin = rect.AnchorMax = (Place + (Offset * TileSize)) / Screen.Size;
        rect.AnchoredPosition = Vector2.Zero;
    }
}
