using Fennow.Game.Match.Flow.Clock;
using Fennow.Game.Match.Flow.Commands;

namespace Fennow.Game.Match.Spells.Effects.Board;

/// <summary>Locks some cards in the deck of an entity's owner.</summary>
public sealed class LockCardEffectData : SpellEffectData<LockCardEffect>
{
    public int LockCount { get; init; }

    /// <summary>In turns.</summary>
    public int LockDuration { get; init; }

    public EEffectTarget EffectTarget { get; init; }
}

/// <summary>Asks the room to lock the cards; it chooses which.</summary>
public sealed class LockCardEffect : InstantSpellEffect<LockCardEffectData>
{
    protected override void Apply(LockCardEffectData data, SpellEffectArgs args)
    {
        var unlockTurn = GamePlayEngine.Module<IClockModule>().BegunTurn + data.LockDuration;
        GamePlayEngine.Module<ICommandModule>().GetCommand<LockDeckCardEvent>()
            .SendEvent(OwnerOf(args.Caster), data.LockCount, unlockTurn, OwnerOf(args.EntityOf(data.EffectTarget)));
    }
}
