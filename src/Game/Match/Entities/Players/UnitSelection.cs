using Fennow.Game.Core.Lifecycle;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match.Board;
using Fennow.Game.Presentation.Sequences;
using Fennow.Game.Presentation.Sound;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Entities.Players;

/// <summary>
/// Which unit the player has selected, as the HUD shows it, and which of their own is in hand for orders. The game takes one up
/// by itself when a turn begins and after each action.
/// </summary>
internal sealed class UnitSelection(PlayerId playerId, HudEventListener hud, MovementControllerComponent movementController)
{
    private readonly IEntityModule entityModule = GamePlayEngine.Module<IEntityModule>();

    /// <summary>The one that was selected before an action or a resynchronisation came in between.</summary>
    private EntityId interrupted = EntityId.Invalid;

    /// <summary>A turn opens with the hero selected, but not before its start has played out: that may change what the hero can do.</summary>
    private bool opensWithHero;

    /// <summary>A lesson selects nothing by itself: the player is to learn it.</summary>
    public static bool IsLed => GameEngine.FindModule<IGuide>()?.IsTutorialInProgress() == true;

    public EntityId Current => entityModule.SelectedEntityId;

    /// <summary>Whether the player has pressed the unit in hand, and not the game taken it up.</summary>
    public bool IsChosen { get; private set; }

    public void Select(EntityId id)
    {
        var before = Current;
        if (id == before)
        {
            return;
        }

        if (before.IsValid)
        {
            hud.View?.SelectedEntityState(before, isSelected: false);
        }

        entityModule.UpdateSelectedEntity(id);
        if (id.IsValid)
        {
            hud.View?.SelectedEntityState(id, isSelected: true);
        }
    }

    public void Toggle(EntityId id) => Select(id == Current ? EntityId.Invalid : id);

    /// <summary>What was interrupted in the last turn is over.</summary>
    public void BeginTurn() => (opensWithHero, interrupted) = (!IsLed, EntityId.Invalid);

    /// <summary>Lets the unit go, for <see cref="GoOn"/> to take up again.</summary>
    public void Interrupt()
    {
        if (Current.IsValid && !IsLed)
        {
            interrupted = Current;
        }

        Select(EntityId.Invalid);
    }

    /// <summary>This one takes orders next, whichever was selected before.</summary>
    public void GoOnWith(EntityId id)
    {
        if (!IsLed)
        {
            interrupted = id;
        }
    }

    /// <summary>Takes up the hero when a turn opens, and later the unit that was in hand; when that has fallen, the hero takes its place.</summary>
    public void GoOn()
    {
        var hero = entityModule.GetPlayerHero(playerId);
        if (opensWithHero && hero.Exists)
        {
            IsChosen = false;
            TakeUpOrTellWhyNot(hero);
            SaySelected();
            LookAt(hero.Id);
        }
        else
        {
            TakeUpIfAble(interrupted.IsValid && !entityModule.GetEntity(interrupted).Exists ? hero.Id : interrupted);
        }

        (opensWithHero, interrupted) = (false, EntityId.Invalid);
    }

    /// <summary>The game does it by itself: only for one of the player's that can still do anything.</summary>
    public void TakeUpIfAble(EntityId id)
    {
        IsChosen = false;
        if (entityModule.GetEntity(id) is { IsUnit: true } unit && unit.OwnerId == playerId && new UnitOrders(unit).CanAct)
        {
            movementController.Activate(id);
        }
    }

    /// <summary>The player presses one of their units. Many do that first and then press what it is to do, so on one that the game has taken up it changes nothing.</summary>
    public void Choose(EntityId id)
    {
        if (id != movementController.SelectedEntity)
        {
            TakeUpOrTellWhyNot(entityModule.GetEntity(id));
        }
        else if (IsChosen)
        {
            movementController.OnUnitClicked(id);
        }
        else
        {
            OrderDisplay.ShowPress(GamePlayEngine.Module<IGridModule>().GetEntityTile(id));
            movementController.ReportShown();
        }

        IsChosen = true;
        SaySelected();
    }

    public void LookAt(EntityId unit)
    {
        if (unit == movementController.SelectedEntity)
        {
            GamePlayEngine.Module<IScriptedSequenceModule>().Execute<FocusOnUnitClickSequence>(focus => focus.Init(unit));
        }
        else if (entityModule.GetPlayerId(unit) == playerId)
        {
            entityModule.FocusOnEntity(unit);
        }
    }

    private void TakeUpOrTellWhyNot(Entity unit)
    {
        movementController.Deactivate();
        var orders = new UnitOrders(unit);
        if (orders.CanAct)
        {
            movementController.Activate(unit.Id);
        }
        else
        {
            Toggle(unit.Id);
            UnitAlert.ShowNoAction(orders);
        }
    }

    private void SaySelected()
    {
        if (movementController.IsActive)
        {
            GameEngine.Module<ISfxModule>().RaiseEvent(VoEventId.select, entityModule.GetEntity(movementController.SelectedEntity).DefinitionId);
        }
    }
}
