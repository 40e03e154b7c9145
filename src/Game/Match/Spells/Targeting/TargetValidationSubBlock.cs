/*
 * Joins target tests by "or", while TargetValidationBlock joins such groups by "and".
 */
using Fennow.Game.Match.Entities;

namespace Fennow.Game.Match.Spells.Targeting;

/// <summary>Tests of which one has to pass.</summary>
public sealed class TargetValidationSubBlock
{
    public IReadOnlyList<TargetValidation> OrValidation { get; init; } = [];

    public bool IsValid(EEntitySide alignement, in Entity toValidate)
    {
        for (var i = 0; i < OrValidation.Count; i++)
        {
            if (OrValidation[i].IsValid(alignement, toValidate))
            {
                return true;
            }
        }

        // An empty list ends here too, so a group without tests refuses the entity and fails its
        // whole block.
        return false;
    }
}
