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

    /// <summary>The number with this modifier alone.</summary>
    public int ApplyModifier(int number) =>
        (int)MathF.Round((Type == EModifierType.Multiplier ? ModifierValue * number : ModifierValue) + number);

    /// <summary>The value after one regeneration; a multiplier gives a fraction of the maximum.</summary>
    public int Regenerate(int value, int max) => Type == EModifierType.Multiplier ? value + (int)(ModifierValue * max) : ApplyModifier(value);

    public override string ToString() => FormattableString.Invariant(
        $"{OriginId}: {Type} {Target} {ModifierValue} {(Stackable ? "stackable" : "")} {(IsNegative ? "isNegative" : "")} {(IsRegen ? "isRegen" : "")}");
}
