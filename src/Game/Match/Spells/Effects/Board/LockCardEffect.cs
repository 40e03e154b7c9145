/*
 * Turns a lock effect into a command that carries the number of cards and the turn on which they
 * unlock.
 */
using Fennow.Game.Match.Flow.Clock;
using Fennow.Game.Match.Flow.Commands;

namespace Fennow.Game.Match.Spells.Effects.Board;

/// <summary>Asks the room to lock the cards; it chooses which.</summary>
public sealed class LockCardEffect : InstantSpellEffect<LockCardEffectData>
{
    protected override void Apply(LockCardEffectData data, SpellEffectArgs args)
    {
        // The command takes a turn number, not a duration: with turn 5 begun and a duration of 2,
        // it sends 7.
        var unlockTurn = GamePlayEngine.Module<IClockModule>().BegunTurn + data.LockDuration;
        GamePlayEngine.Module<ICommandModule>().GetCommand<LockDeckCardEvent>()
            .SendEvent(OwnerOf(args.Caster), data.LockCount, unlockTurn, OwnerOf(args.EntityOf(data.EffectTarget)));
    }
}
