using Fennow.Game.Match.Spells;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Entities.Stats;

/// <summary>One heal on its way from an effect to its target. Statuses change it in place before it lands.</summary>
public sealed class HealInfo
{
    public required EntityId Source { get; init; }

    public required EntityId Target { get; init; }

    /// <summary>A percentage of the target's full hit points becomes points before any status sees it.</summary>
    public int Heal { get; set; }

    public EEffectNumberType HealType { get; init; }

    public SpellId SpellId { get; init; } = SpellId.Invalid;
}
