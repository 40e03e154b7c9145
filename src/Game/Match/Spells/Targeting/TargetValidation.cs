using Fennow.Game.Match.Entities;
using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Spells.Targeting;

/// <summary>A single test of an entity. Only the field that <see cref="ValidationType"/> names counts.</summary>
public sealed class TargetValidation
{
    public TargetValidation()
    {
    }

    public TargetValidation(EEntitySide side) => (Side, ValidationType) = (side, ETargetValidation.Alignement);

    public TargetValidation(EEntityType type) => (Type, ValidationType) = (type, ETargetValidation.Type);

    public TargetValidation(EUnitFamily family) => (Family, ValidationType) = (family, ETargetValidation.Family);

    public EUnitFamily Family { get; init; }

    public EEntitySide Side { get; init; }

    public EEntityType Type { get; init; }

    public ETargetValidation ValidationType { get; init; }

    /// <param name="alignement">Whose the entity is, seen from who asks.</param>
    public bool IsValid(EEntitySide alignement, in Entity toValidate) => ValidationType switch
    {
        ETargetValidation.Type => toValidate.Type == Type,
        ETargetValidation.Alignement => (Side & alignement) == alignement,
        ETargetValidation.Family => toValidate.Family == Family,
        _ => false,
    };
}
