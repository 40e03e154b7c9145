/*
 * Works out one stat of a live pack from its defaults and its modifiers. A change to the value,
 * the defaults or the modifiers ends in Recalculate, which rebuilds Info through Modify and then
 * raises Modified; regeneration alone writes the value directly. A MinMax stat keeps its current
 * value and fits it between the worked-out bounds, while a SingleValue stat is computed anew from
 * its default each time.
 */
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Entities.Stats;

/// <summary>One number of a piece in a match: the defaults of its definition, and what the modifiers make of them.</summary>
internal sealed class LiveStat(Stat definition)
{
    private readonly EStatRangeType rangeType = definition.RangeType;
    /// <summary>
    /// The definition's own modifiers carry the invalid id, which RemoveModifier refuses, so they
    /// stay for the life of the stat.
    /// </summary>
    private readonly List<(StatModifierId Id, StatModifier Modifier)> modifiers =
        [.. definition.Modifiers.Select(modifier => (StatModifierId.Invalid, modifier))];

    public event OnStatModified? Modified;

    public EStat StatType { get; } = definition.StatType;

    /// <summary>
    /// Mind the order: StatInfo takes value, max, min, but Modified passes value, min, max.
    /// </summary>
    public StatInfo Info { get; private set; } = new(
        definition.DefaultValue, definition.DefaultMax, definition.DefaultMin, definition.DefaultValue, definition.DefaultMax, definition.DefaultMin);

    public int Value => Info.Value;

    /// <summary>Moves a stat that has bounds; of any other it replaces the default.</summary>
    public void SetValue(int value)
    {
        Info = rangeType == EStatRangeType.MinMax ? Info with { Value = value } : Info with { DefaultValue = value };
        Recalculate();
    }

    /// <summary>
    /// The current value of a MinMax stat is only fitted to the new bounds: without modifiers, 80
    /// of 100 stays 80 under a maximum of 150 and becomes 60 under one of 60.
    /// </summary>
    public void TakeDefaultsOf(Stat other)
    {
        Info = Info with { DefaultValue = other.DefaultValue, DefaultMax = other.DefaultMax, DefaultMin = other.DefaultMin };
        Recalculate();
    }

    public void AddModifier(StatModifierId id, StatModifier modifier)
    {
        modifiers.Add((id, modifier));
        Recalculate();
    }

    public void RemoveModifier(StatModifierId id)
    {
        if (id.IsValid && modifiers.RemoveAll(entry => entry.Id == id) > 0)
        {
            Recalculate();
        }
    }

    /// <summary>The value may pass its bounds until it is next worked out.</summary>
    public void ApplyRegen()
    {
        if (rangeType != EStatRangeType.MinMax)
        {
            return;
        }

        // Stackable modifiers build on each other, any other starts from the current value, and
        // the best result wins. With value 20 and maximum 100, a stackable multiplier of 0.25 and
        // a stackable raw 5 give 45, then 50; a multiplier of 0.5 that acts alone gives 70, so the
        // value becomes 70.
        var (stacked, bestAlone) = (Value, int.MinValue);
        foreach (var (_, modifier) in modifiers)
        {
            if (modifier is { IsRegen: true, Target: EModifierTarget.Value, Stackable: true })
            {
                stacked = modifier.Regenerate(stacked, Info.Max);
            }
            else if (modifier is { IsRegen: true, Target: EModifierTarget.Value })
            {
                bestAlone = Math.Max(bestAlone, modifier.Regenerate(Value, Info.Max));
            }
        }

        Info = Info with { Value = Math.Max(stacked, bestAlone) };
        Modified?.Invoke(Value, Info.Min, Info.Max);
    }

    public override string ToString() =>
        $"{StatType} {rangeType}\ncurrent: {Value} / {Info.Min}..{Info.Max}\ndefault: {Info.DefaultValue} / {Info.DefaultMin}..{Info.DefaultMax}\n"
        + (modifiers.Count > 0 ? "StatModifiers:\n" : "")
        + string.Concat(modifiers.Select(entry => $"{entry.Modifier}\n"));

    private void Recalculate()
    {
        if (rangeType == EStatRangeType.MinMax)
        {
            var (min, max) = (Modify(EModifierTarget.Min, Info.DefaultMin), Modify(EModifierTarget.Max, Info.DefaultMax));
            // Math.Clamp would throw if modifiers pushed the minimum above the maximum; this does
            // not.
            Info = Info with { Value = Value < min ? min : Math.Min(Value, max), Min = min, Max = max };
        }
        else
        {
            Info = Info with { Value = Modify(EModifierTarget.Value, Info.DefaultValue) };
        }

        Modified?.Invoke(Value, Info.Min, Info.Max);
    }

    /// <summary>The stackable modifiers act together. Any other acts alone, and counts only where it beats them all.</summary>
    private int Modify(EModifierTarget target, int number)
    {
        // For 100 with a stackable raw 10 and stackable multipliers of 1.5 and -0.25, the factor
        // is 1 + 0.5 - 0.25 = 1.25 and the result 125 + 10 = 135. A multiplier of 0.5 that acts
        // alone gives 150 and wins.
        var (sum, factor, bestAlone) = (0, 1f, int.MinValue);
        foreach (var (_, modifier) in modifiers)
        {
            if (modifier.Target != target || modifier.IsRegen)
            {
                continue;
            }

            if (!modifier.Stackable)
            {
                bestAlone = Math.Max(bestAlone, modifier.ApplyModifier(number));
            }
            else if (modifier.Type == EModifierType.RawValue)
            {
                sum = modifier.ApplyModifier(sum);
            }
            else
            {
                factor += modifier.IsNegative ? modifier.ModifierValue : modifier.ModifierValue - 1;
            }
        }

        return Math.Max(bestAlone, (int)MathF.Round(factor * number) + sum);
    }
}
