using Fennow.Game.Match.Spells;
using Fennow.Game.Match.Spells.Casting;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Entities.Stats;

/// <summary>One hit on its way from an effect to its target. Statuses change it in place before it lands.</summary>
public sealed class HitInfo
{
    public required EntityId Source { get; init; }

    public required EntityId Target { get; init; }

    /// <summary>A percentage of the target's full hit points becomes points before any status sees it.</summary>
    public int Damage { get; set; }

    public EEffectNumberType DamageType { get; init; }

    /// <summary>The part that a shield took.</summary>
    public int ShieldDamage { get; set; }

    /// <summary>It answers another hit, so nothing answers it.</summary>
    public bool Reflected { get; set; }

    /// <summary>No status is told of it.</summary>
    public bool InstantKill { get; init; }

    /// <summary>Where somebody only asks what would be lost: the statuses change the hit and throw it back, but nothing happens.</summary>
    internal CastForecast? Forecast { get; set; }

    public SpellId SpellId { get; init; } = SpellId.Invalid;

    public override string ToString() =>
        $"{SpellId} source: {Source}, target: {Target}, {DamageType} {Damage} {(Reflected ? "reflected" : "")} {(InstantKill ? "instantKill" : "")}";
}
