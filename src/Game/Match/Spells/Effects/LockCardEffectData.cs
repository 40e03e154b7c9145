namespace Fennow.Game.Match.Spells.Effects;

/// <summary>Locks some cards in the deck of an entity's owner.</summary>
public sealed class LockCardEffectData : BaseSpellEffectData
{
    public int LockCount { get; init; }

    /// <summary>In turns.</summary>
    public int LockDuration { get; init; }

    public EEffectTarget EffectTarget { get; init; }
}
