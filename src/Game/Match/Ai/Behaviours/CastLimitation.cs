namespace Fennow.Game.Match.Ai.Behaviours;

/// <summary>A handicap: few cards in a turn, and those not every time.</summary>
public sealed record CastLimitation
{
    public bool UseCastLimitation { get; init; }

    /// <summary>The cards of one turn.</summary>
    public int Max { get; init; }

    /// <summary>In percent, drawn at each decision.</summary>
    public int CastChance { get; init; }
}
