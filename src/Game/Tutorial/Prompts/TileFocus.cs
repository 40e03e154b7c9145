using System.Collections.Immutable;
using System.Numerics;
using Fennow.Engine.Templates;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Board.Input;
using Fennow.Game.Match.Entities;
using Fennow.Game.Presentation.Camera;
using Fennow.Game.Presentation.Effects;
using Fennow.Game.Presentation.Hud.Overlays;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Tutorial.Prompts;

/// <summary>A hand and an effect on a tile, until it is disposed of.</summary>
public sealed class TileFocus : IDisposable
{
    /// <summary>
    /// Where the finger may lie, from the tile's middle: first at the lower edge, where the hand hides neither the unit nor its
    /// number. A figure that stands before the tile may hide any of them.
    /// </summary>
    private static readonly ImmutableArray<Vector3> spots =
        [new(0, 0, -0.4f), Vector3.Zero, new(0, 0, 0.35f), new(0.35f, 0, 0.35f), new(-0.35f, 0, 0.35f), new(0.35f, 0, 0), new(-0.35f, 0, 0)];

    private readonly IHudOverlayModule overlays = GamePlayEngine.Module<IHudOverlayModule>();
    private readonly VfxObject effect;
    private readonly HudOverlayElement hand;

    /// <param name="handOffset">In tiles.</param>
    public TileFocus(int tile, Template handTemplate, VfxId effectId, Vector2 handOffset = default)
    {
        effect = GameEngine.Module<IVfxModule>().SpawnVfx(GamePlayEngine.Module<IGridModule>().IndexToWorld(tile), effectId);
        hand = overlays.AddOverlayElement(handTemplate, new HintPromptStaticPositioner(PlaceToClick(tile), handOffset));

        // It reaches down to the right, and there it may hide the number of a unit. Then it comes from the left, if that is free.
        if (HasUnit(tile, right: 1) && !HasUnit(tile, right: -1))
        {
            hand.Area.LocalScale = new Vector3(-1, 1, 1);
        }
    }

    /// <summary>A point on the tile at which a click means this tile.</summary>
    public static Vector3 PlaceToClick(int tile)
    {
        var middle = GamePlayEngine.Module<IGridModule>().IndexToWorld(tile);
        return middle + spots.FirstOrDefault(spot => IsClickOn(tile, middle + spot));
    }

    public void Dispose()
    {
        effect.Dispose(isInstant: true);
        overlays.RemoveOverlayElement(hand);
    }

    /// <summary>In the next row towards the viewer.</summary>
    private static bool HasUnit(int tile, int right)
    {
        var grid = GamePlayEngine.Module<IGridModule>();
        var place = grid.WorldToIndex(grid.IndexToWorld(tile) + new Vector3(right, 0, -1));
        return grid.IsTile(place) && grid.GetEntitiesOnTile(place).Exists(static id => GamePlayEngine.Module<IEntityModule>().GetEntity(id).IsUnit);
    }

    private static bool IsClickOn(int tile, Vector3 point)
    {
        var platform = GameEngine.Platform;
        var place = GamePlayEngine.Module<ICameraModule>().WorldToViewportPoint(point) * platform.Screen.Size;
        return platform.Interface.Pointer.FindInWorld?.Invoke(place) is { } hit
            && ((IInternalInputModule)GamePlayEngine.Module<IInputModule>()).TileMeantBy(place, hit) == tile;
    }
}
