using Fennow.Game.Match;
using Fennow.Game.Match.Entities.Players;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Tutorial.Suggestions;

/// <summary>The unit that is to act.</summary>
public sealed class SelectUnitActionStep : BoardActionStep
{
    /// <summary>What the board has to show of it. With <see cref="EDisplayState.None"/> either will do, as for an attack.</summary>
    public EDisplayState Selection { get; init; }

    private bool IsSelected => GamePlayEngine.Module<IPlayerModule>().LocalController is var controller
        && controller.SelectedEntity == Info.EntityId
        && (Selection == EDisplayState.None || controller.CurrentSelectionState == Selection);

    public override void OnUnitSelected(EntityId unit, EDisplayState state) => GoOn(unit == Info.EntityId && IsSelected);

    protected override IDisposable? Point() => IsSelected ? null : PointAt(TileOfUnit);
}
