using Fennow.Engine.UI;
using Fennow.Game.Match.Board.Input;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Entities.Players;

/// <summary>A side that the person at this client does not play. In its turn, a tap only picks a unit to look at, and a second one lets it go.</summary>
public abstract class WatchedController(PlayerId playerId) : BasePlayerController(playerId)
{
    private readonly IInputModule inputModule = GamePlayEngine.Module<IInputModule>();

    public override void StartTurn() => inputModule.UnitPointerClick.AddListener(OnUnitPointerClick);

    public override void EndTurn()
    {
        inputModule.UnitPointerClick.RemoveListener(OnUnitPointerClick);
        base.EndTurn();
    }

    public override void Dispose()
    {
        inputModule.UnitPointerClick.RemoveListener(OnUnitPointerClick);
        base.Dispose();
    }

    private void OnUnitPointerClick(PointerEvent pointer, EntityInstance unit) => EntityModule.UpdateSelectedEntity(unit.Id);
}
