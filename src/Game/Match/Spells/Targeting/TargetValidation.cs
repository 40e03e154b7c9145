using Fennow.Game.Match.Entities;
using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Spells.Targeting;

/// <summary>A single test of an entity. Only the field that <see cref="ValidationType"/> names counts.</summary>
public sealed class TargetValidation
{
    public EUnitFamily Family { get; init; }

    public EEntitySide Side { get; init; }

    public EEntityType Type { get; init; }

    public ETargetValidation ValidationType { get; init; }
}
