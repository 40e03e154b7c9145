namespace Fennow.Game.Match.Spells.Effects.Board;

/// <summary>Removes a piece from the board.</summary>
public sealed class DestroyEntityEffectData : SpellEffectData<DestroyEntityEffect>
{
    public EEffectTarget EffectTarget { get; init; }
}
