using Fennow.Game.Match.Ai.Behaviours;

namespace Fennow.Game.Match.Ai;

/// <summary>A set of behaviours: all that a unit of the bot can think of.</summary>
public sealed class AiEntity
{
    /// <summary>In the order in which they are asked.</summary>
    public required IReadOnlyList<AiBehaviour> Behaviours { get; init; }

    /// <summary>Of a hero's set: so much is left of its side's pauses but for each turn's first. Who meets the best bot follows faster.</summary>
    public float PauseFactor { get; init; } = 1;
}
