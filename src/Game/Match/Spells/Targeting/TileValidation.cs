namespace Fennow.Game.Match.Spells.Targeting;

/// <summary>Which tiles a spell may be aimed at.</summary>
public sealed class TileValidation
{
    public ETileValidation ValidationType { get; init; }
}
