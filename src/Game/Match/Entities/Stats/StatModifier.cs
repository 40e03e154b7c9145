using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Entities.Stats;

/// <summary>A change to a stat. A stackable multiplier holds 1.5 for half as much again, any other 0.5.</summary>
public sealed class StatModifier
{
    /// <summary>Who made it.</summary>
    public StatModifierOriginId OriginId { get; init; } = StatModifierOriginId.Invalid;

    public float ModifierValue { get; init; }

    /// <summary>A stackable multiplier that lowers the number, such as -0.25.</summary>
    public bool IsNegative { get; init; }

    public bool Stackable { get; init; }

    public bool IsRegen { get; init; }

    public EModifierType Type { get; init; }

    public EModifierTarget Target { get; init; }
}
