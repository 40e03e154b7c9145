using Fennow.Game.Core.Modules;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Entities.GuardZones;
using Fennow.Game.Match.Entities.Systems;
using Fennow.Game.Match.Spells;
using Fennow.Game.Presentation.Board;
using Fennow.Game.Presentation.Effects;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Entities.Players;

/// <summary>Shows on the board what the selected unit can do, and the order that the player is about to give it.</summary>
internal sealed class OrderDisplay(IGridModule gridModule)
{
    private static readonly VfxId destinationMarker = new("FX_SelectedTile");
    private static readonly VfxId attackMarker = new("FX_AttackSelectedTile");
    private static readonly VfxId openPortal = new("FX_OpenPortal");
    private static readonly VfxId press = new("FX_Press");

    private readonly BoardMarks range = new(gridModule);
    private readonly BoardMarks choice = new(gridModule);

    /// <summary>
    /// Answers a press in the same frame. The order itself waits for further waypoints, and its arrow is there already
    /// where the pointer has rested.
    /// </summary>
    public static void ShowPress(int tile)
    {
        if (tile == Grid.OffBoard)
        {
            return;
        }

        var place = GamePlayEngine.Module<IGridModule>().IndexToWorld(tile);
        GameEngine.Module<IVfxModule>().SpawnVfx(place, press, new VfxArguments { PlayOnce = true });
    }

    public void ShowMoveRange(UnitOrders orders)
    {
        var opponent = GamePlayEngine.Module<IPlayerModule>().OpponentId(orders.Unit.OwnerId);
        var guarded = Array.FindAll(GamePlayEngine.Module<IGuardZoneModule>().GetDisplayedGuardZone(opponent), orders.IsHeldUpAt);
        Clear();
        range.ShowZone(orders.Destinations, EGridHighlightType.MoveRange);
        range.ShowZone([.. orders.Targets.Select(gridModule.GetEntityTile)], EGridHighlightType.AttackZone);
        range.ShowZone(guarded, EGridHighlightType.GuardZone);
        range.ShowGuardStoppers(orders.Destinations.Where(tile => tile != orders.Origin && guarded.Contains(tile)));

        // Its stones hide the mark of the one tile that wins the match.
        var portals = GamePlayEngine.Module<IEntityModule>().EntitySystem<OnTileEnterEntitySystem>();
        foreach (var tile in orders.Destinations.Where(tile => portals.IsAtEnemyPortal(orders.Unit, tile)))
        {
            range.ShowMarker(openPortal, tile);
        }
    }

    public void ShowAttackRange(UnitOrders orders)
    {
        Clear();
        range.ShowZone([.. orders.AttackArea(orders.Origin, ignoreSight: true), orders.Origin], EGridHighlightType.UnlimitedRange);
        range.ShowZone(orders.AttackArea(orders.Origin, ignoreSight: false), EGridHighlightType.AttackZone);
        range.ShowTargets(orders.TargetsFrom(orders.Origin).Select(static target => target.Id));
    }

    /// <summary>In place of the one before; nothing only takes that away.</summary>
    public void ShowOrder(MovementResult? order)
    {
        choice.Clear();
        if (order?.Path is { } path)
        {
            choice.ShowPath(path);
        }

        if (order?.AttackedTiles is [var attacked])
        {
            choice.ShowTarget(attacked);
            var deadly = choice.ShowDamage(GamePlayEngine.Module<ISpellModule>().ForeseeDamage(order.Spell, order.AttackedTiles, order.EntityId));

            // A skull says enough.
            if (!deadly.Contains(attacked))
            {
                choice.ShowMarker(attackMarker, attacked);
            }
        }
        else if (order?.Path?.Tiles is [.., var destination])
        {
            choice.ShowMarker(destinationMarker, destination);
        }
    }

    public void Clear()
    {
        choice.Clear();
        range.Clear();
    }
}
