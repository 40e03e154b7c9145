namespace Fennow.Game.Match.Spells.Effects;

/// <summary>Removes a piece from the board.</summary>
public sealed class DestroyEntityEffectData : BaseSpellEffectData
{
    public EEffectTarget EffectTarget { get; init; }
}
