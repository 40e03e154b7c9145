using Fennow.Engine.UI;
using Fennow.Game.Match.Board.Input;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Entities.Players;

/// <summary>A side that the person at this client does not play. While it chooses, a tap only picks a unit to look at, and a second one lets it go.</summary>
public abstract class WatchedController : BasePlayerController
{
    private readonly IInputModule inputModule = GamePlayEngine.Module<IInputModule>();

    protected WatchedController(PlayerId playerId)
        : base(playerId) => inputModule.UnitPointerClick.AddListener(OnUnitPointerClick);

    public override void Dispose()
    {
        inputModule.UnitPointerClick.RemoveListener(OnUnitPointerClick);
        base.Dispose();
    }

    private void OnUnitPointerClick(PointerEvent pointer, EntityInstance unit)
    {
        if (IsWaitingForAction)
        {
            EntityModule.UpdateSelectedEntity(unit.Id);
        }
    }
}
