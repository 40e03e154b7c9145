/*
 * Guides the player to one board tile, the acting unit's or the action's target, and judges tile
 * clicks against it. Point fixes the tile and decides whether a first click on it is only
 * preparatory; OnTileSelected relies on both, so it has meaning only after Point.
 */
using Fennow.Game.Core.Modules;
using Fennow.Game.Definitions;
using Fennow.Game.Match;
using Fennow.Game.Match.Ai;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Players;

namespace Fennow.Game.Tutorial.Suggestions;

/// <summary>The tile at which the action is aimed. Where one click is enough, the action itself ends the suggestion.</summary>
public sealed class ConfirmTileActionStep : BoardActionStep
{
    private int focusTile;
    private bool needsConfirmation;

    public enum ESelectionTarget
    {
        Source = 0,
        Target = 1,
    }

    public ESelectionTarget SelectionTarget { get; init; }

    public override void OnTileSelected(int tile)
    {
        // With confirmation needed, the first right click is swallowed and the second reaches
        // GoOn(true). A click elsewhere reports GoOn(false) at once and leaves the flag standing.
        if (tile == focusTile && needsConfirmation)
        {
            needsConfirmation = false;
            return;
        }

        GoOn(tile == focusTile);
    }

    protected override IDisposable Point()
    {
        needsConfirmation = Info.BehaviourType is not (EBehaviourType.CastSpell or EBehaviourType.Ability)
            || !GameEngine.Module<IDatabasesModule>().Spells[Info.SpellToCast].AutoCastOnSelf;
        focusTile = SelectionTarget == ESelectionTarget.Source ? TileOfUnit
            : Info.BehaviourType == EBehaviourType.Move ? new UnitOrders(GamePlayEngine.Module<IEntityModule>().GetEntity(Info.EntityId)).EndOf(Info.Path)
            : Info.TargetTile;
        return PointAt(focusTile);
    }
}
