using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Entities.Traps;

/// <summary>The spell of a trap from a level on.</summary>
public sealed class TrapEffectEntry
{
    public int TrapLevel { get; init; }

    public SpellId SpellToCast { get; init; } = SpellId.Invalid;
}
