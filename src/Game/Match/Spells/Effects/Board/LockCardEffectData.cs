namespace Fennow.Game.Match.Spells.Effects.Board;

/// <summary>Locks some cards in the deck of an entity's owner.</summary>
public sealed class LockCardEffectData : SpellEffectData<LockCardEffect>
{
    public int LockCount { get; init; }

    /// <summary>In turns.</summary>
    public int LockDuration { get; init; }

    public EEffectTarget EffectTarget { get; init; }
}
