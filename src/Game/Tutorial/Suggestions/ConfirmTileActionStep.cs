using Fennow.Game.Core.Modules;
using Fennow.Game.Definitions;
using Fennow.Game.Match.Ai;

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
        focusTile = SelectionTarget == ESelectionTarget.Source ? TileOfUnit : Info.TargetTile;
        return PointAt(focusTile);
    }
}
