/*
 * Runs a sequence of target tests against one entity, joined by "and" or by "or", and wraps a
 * single item as a sequence.
 */
using Fennow.Game.Match.Entities;

namespace Fennow.Game.Match.Spells.Targeting;

public static class TargetValidationExtensionMethods
{
    /// <summary>Whether every test passes.</summary>
    public static bool Validate(this IEnumerable<TargetValidation> validations, Entity entity, EEntitySide alignement) =>
        validations.All(validation => validation.IsValid(alignement, entity));

    /// <summary>
    /// Stops at the first test that passes; an empty sequence gives false here but true in
    /// Validate.
    /// </summary>
    public static bool ValidateAny(this IEnumerable<TargetValidation> validations, Entity entity, EEntitySide alignement) =>
        validations.Any(validation => validation.IsValid(alignement, entity));

    /// <summary>A sequence of one.</summary>
    public static IEnumerable<T> Yield<T>(this T item)
    {
        yield return item;
    }
}
