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

    /// <summary>The same test, without the fields that do not count; nothing of an unknown kind.</summary>
    public TargetValidation? Clone() => ValidationType switch
    {
        ETargetValidation.Type => new(Type),
        ETargetValidation.Alignement => new(Side),
        ETargetValidation.Family => new(Family),
        _ => null,
    };

    /// <summary>Whether both ask for the same.</summary>
    public bool IsEqual(TargetValidation other) => ValidationType == other.ValidationType && ValidationType switch
    {
        ETargetValidation.Type => Type == other.Type,
        ETargetValidation.Alignement => Side == other.Side,
        ETargetValidation.Family => Family == other.Family,
        _ => false,
    };
}
