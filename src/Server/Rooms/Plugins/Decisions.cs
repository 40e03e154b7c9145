using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;
using Fennow.Protocol.Match.Commands;
using Fennow.Server.Settings;

namespace Fennow.Server.Rooms.Plugins;

/// <summary>
/// What a player chooses to do in a turn. The room checks whose turn, unit and card it is, but not the rules: no ranges,
/// no prices.
/// </summary>
internal sealed class Decisions(MatchState match, Turns turns, Catalogue catalogue)
{
    public static bool Covers(BaseCommandDto command) =>
        command is MoveCommandDto or MoveAndCastCommandDto or CastSpellCommandDto or EndTurnCommandDto;

    /// <param name="side">For whom the sender may decide.</param>
    public Verdict Take(Side side, BaseCommandDto command)
    {
        var board = match.Board;
        var isTaken = side == turns.Active && command switch
        {
            MoveCommandDto move => Owns(side, move.entityId) && board.Has(move.path),
            MoveAndCastCommandDto attack => Owns(side, attack.caster) && board.Has(attack.path) && board.Has(attack.targets) && !IsCard(attack.spellId),
            CastSpellCommandDto cast => Owns(side, cast.caster) && board.Has(cast.targets) && TryPay(side, cast),
            EndTurnCommandDto end => end.turnNumber == turns.Number,
            _ => false,
        };
        return isTaken ? Verdict.Relayed : Verdict.Dropped;
    }

    private bool Owns(Side side, EntityId unit) => match.Board.Find(unit)?.owner == side.Id;

    /// <summary>Whatever type the sender gives: a card comes out of the hand.</summary>
    private bool TryPay(Side side, CastSpellCommandDto cast) =>
        side.TryPay(cast.manaCost, cast.type == ESpellType.Card || IsCard(cast.spellId) ? cast.spellId : null, turns.Number, CategoriesOf);

    private bool IsCard(SpellId spell) =>
        IdMapping.ExistsSpellId(spell) && catalogue.Card(IdMapping.GetBackendFromSpellId(spell)) is { hireling: false };

    private int CategoriesOf(SpellId card) => catalogue.Card(IdMapping.GetBackendFromSpellId(card))!.spellCategory;
}
