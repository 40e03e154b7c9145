using Fennow.Game.Core.Modules;
using Fennow.Game.Definitions;
using Fennow.Game.Match.Board.Input;
using Fennow.Game.Match.Spells;
using Fennow.Game.Match.Spells.Effects.Board;
using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Entities.Players;

/// <summary>
/// What becomes of a choice that the player has finished: it answers the turn flow, and the HUD, the hints and the reports hear
/// of it. The unit that was in hand is taken up again when the action is over.
/// </summary>
/// <param name="reportMove">Before a move is registered, with or without an attack.</param>
/// <param name="reportCast">For an attack too.</param>
internal sealed class FinishedChoice(HumanController controller, UnitSelection selection, Action reportMove, Action<ESpellType> reportCast)
{
    private static IDatabasesModule Databases => GameEngine.Module<IDatabasesModule>();

    /// <summary>A card, a summons or the ability has been aimed.</summary>
    public void Cast(CastSpellResult cast)
    {
        var spell = Databases.Spells[cast.SpellId];
        var actionType = GamePlayEngine.Module<ISpellModule>().GetSpellActionCost(cast.SpellId);
        ActionAnalytics.Cast(cast.SpellId);
        selection.Interrupt();
        if (spell.GetSpellEffectData<AwakeMinionEffectData>() is not null && GamePlayEngine.Module<IInputModule>().UnitOn(cast.Tiles[0]) is { } awoken)
        {
            selection.GoOnWith(awoken.Id);
        }

        controller.Hud.View?.CastSpell(cast.SpellId);
        controller.RegisterCast(cast.Caster, cast.Tiles, cast.SpellId, actionType);
        reportCast(spell.SpellType);
        if (actionType == EPlayerActionType.Combat)
        {
            MovementControllerComponent.RaiseSelectUnit(isActivate: false, cast.Caster, EPlayerActionType.Combat, isDone: true);
        }
    }

    /// <summary>A unit has got its order.</summary>
    public void CarryOut(MovementResult order)
    {
        var (unit, spell) = (order.EntityId, order.Spell);
        if (order.Path is not null)
        {
            ActionAnalytics.Moved();
            reportMove();
        }

        switch (order)
        {
            case { Path: { } path, AttackedTiles: { } tiles }:
                reportCast(Databases.Spells[spell].SpellType);
                controller.RegisterMoveAndCast(unit, path, tiles, spell);
                break;
            case { Path: { } path }:
                controller.RegisterMove(unit, path);
                break;
            case { AttackedTiles: { } tiles }:
                controller.RegisterCast(unit, tiles, spell, EPlayerActionType.Combat);
                reportCast(Databases.Spells[spell].SpellType);
                break;
        }
    }
}
